import { browseTexts } from '#l10n/browse.ts';
import type { AppState } from '#models/AppState.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachFirstName, GOLF_COACH } from '#models/catalogue/coach.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';

export type CoachRow =
  | { readonly kind: 'live'; readonly title: string; readonly classes: readonly LiveWorkout[] }
  | {
      readonly kind: 'slider' | 'list' | 'workouts';
      readonly title: string;
      readonly tiles: readonly Tile[];
      /** Name of the row in analytics. */
      readonly name: string;
    };

/** Returns the possessive form of a name: "Mara’s", but "Jonas’". */
const possessive = (name: string): string => `${name}${name.endsWith('s') ? '’' : '’s'}`;

const hasContent = (row: CoachRow): boolean =>
  (row.kind === 'live' ? row.classes : row.tiles).length > 0;

function programRows(state: AppState, { id }: Coach, name: string): readonly CoachRow[] {
  const tips = id === GOLF_COACH ? (state.exploreOnTheGoGolfProTips ?? []) : [];
  if (tips.length > 0) {
    const title = browseTexts.allProTipsWith(possessive(name));
    return [{ kind: 'list', title, tiles: tips, name: 'Pro Tips' }];
  }
  return [
    {
      kind: 'slider',
      title: browseTexts.coachGreatestHits(name),
      tiles: state.greatestProgramsWithCoach?.get(id)?.tiles ?? [],
      name: 'Coach Trending',
    },
    {
      kind: 'list',
      title: browseTexts.allProgramsWith(possessive(name)),
      tiles: state.programsWithCoach?.get(id) ?? [],
      name: 'All Programs',
    },
  ];
}

const workoutRows = (
  state: AppState,
  { id }: Coach,
  name: string,
  upcoming: readonly LiveWorkout[],
): readonly CoachRow[] => [
  {
    kind: 'live',
    title: browseTexts.liveWorkouts,
    classes: upcoming.filter((live) => state.workouts?.get(live.workoutId)?.coachId === id),
  },
  {
    kind: 'slider',
    title: browseTexts.trendingWorkoutsWith(name),
    tiles: state.trendingWorkoutsWithCoach?.get(id)?.tiles ?? [],
    name: 'Trending Workouts',
  },
  {
    kind: 'workouts',
    title: browseTexts.allWorkoutsWith(possessive(name)),
    tiles: state.workoutsWithCoach?.get(id) ?? [],
    name: 'All Workouts',
  },
];

/**
 * Returns the rows of a coach's profile, without empty ones. `upcoming` are the live classes of all
 * coaches.
 */
export function coachRows(state: AppState, coach: Coach, upcoming: readonly LiveWorkout[]) {
  const name = coachFirstName(coach);
  const programs = programRows(state, coach, name).filter(hasContent);
  const workouts = workoutRows(state, coach, name, upcoming).filter(hasContent);
  return { programs, workouts, hasTips: programs[0]?.kind === 'list' && coach.id === GOLF_COACH };
}
