/*
 * Checks the content of a workout's page against small app states built by hand. Each state holds
 * one workout under the id w and the same workout as a shared record, and a test passes only the
 * properties in which its case differs. Most expectations compare the kinds of the actions,
 * buttons or sections, joined in order, so they fail when an entry is added, lost or moved. The
 * other tests cover live classes, the lookup by workout number and the accessories of a tile.
 */
import { expect, test } from 'vitest';
import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { LiveWorkout } from '#models/schedule/live.ts';
import { Permissions } from '#models/social/member.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import { newAppState } from '#store/newAppState.ts';
import type { WorkoutArguments } from './workoutView.ts';
import { selectWorkoutToShow, workoutView } from './workoutView.ts';

/**
 * One set is enough for the createCustom button, which is left out for an empty list.
 */
const sets = [WorkoutSet.make({ movementId: 'squat', blockNumber: 1, prescribedReps: 8 })];
const usual = Workout.make({ id: 'w', title: 'Legs', publishState: 'published', sets });
/**
 * The first flag is needed for each createCustom below. The second keeps the bookmark in the row
 * of a program, where the arguments contain a programId.
 */
const flags: readonly FeatureFlagType[] = [
  'mobile_create_custom_workout_from_details',
  'mobile_program_workouts_bookmarks',
];

/**
 * Values in `more` replace whole properties of the state, so passing `workouts` would drop w
 * instead of adding to it.
 */
function stateWith(workout: Partial<Workout>, more: Partial<AppState> = {}): AppState {
  const shown = { ...usual, ...workout };
  const sharing = SharingRecord.make({ id: 'record', workoutSnapshot: shown });
  // The map key stays w even if a case overrides the workout's id. That is how the row for new
  // members is found by w while the view sees the special id.
  return {
    ...newAppState(),
    secureStorage: SecureStorage.make({
      userInfo: UserInfo.make({ id: 'me', mobileWorkoutsEnabled: true }),
    }),
    featureFlagOverrides: new Map(flags.map((flag) => [flag, true])),
    workouts: new Map([['w', shown]]),
    sharingRecords: new Map([['record', sharing]]),
    ...more,
  };
}

/**
 * An empty list gives an empty string, which the table uses for no actions or no buttons.
 */
const kinds = (all: readonly { readonly kind: string }[]): string =>
  all.map((one) => one.kind).join(' ');

const own = { type: 'custom', userId: 'me' } as const;
const others = { type: 'custom', userId: 'ada' } as const;
/**
 * With this id the view reads the snapshot of the record and no longer looks up w.
 */
const shared = { sharingRecordId: 'record' };

// The columns are the name of the case, the changes to the usual workout, the extra arguments, the
// expected actions and the expected buttons. The row whose sets are still loading expects
// createCustom, but the row with an empty list doesn't: undefined sets may still arrive, while an
// empty list leaves nothing to copy. Only kinds are compared, so the table doesn't notice whether
// a button is disabled.
test.each<[string, Partial<Workout>, WorkoutArguments, string, string]>([
  ['of the catalogue', {}, {}, 'schedule bookmark shareWorkout', 'createCustom'],
  [
    'that can be done on the phone',
    { mobileFriendly: true },
    {},
    'schedule bookmark shareWorkout',
    'start createCustom',
  ],
  [
    'whose sets are still loading',
    { mobileFriendly: true, sets: undefined },
    {},
    'schedule bookmark shareWorkout',
    'start createCustom',
  ],
  ['that is no longer published', { publishState: 'archived' }, {}, 'schedule', 'createCustom'],
  ['from the schedule', {}, { isFromSchedule: true }, 'bookmark shareWorkout', 'createCustom'],
  ['of a program', { programId: 'p' }, { programId: 'p' }, 'schedule bookmark', 'createCustom'],
  ['that the member created', own, {}, 'schedule bookmark shareWorkout', 'edit'],
  [
    'that the member created for the phone',
    { ...own, mobileFriendly: true },
    {},
    'schedule bookmark shareWorkout',
    'start edit',
  ],
  ['of another member', others, {}, '', 'createCustom'],
  ['that another member shared', others, shared, 'sharedWorkoutMenu', 'addShared'],
  ['without sets', { sets: [] }, {}, 'schedule bookmark shareWorkout', ''],
  ['for new members', { id: firstWorkoutIds[0] }, {}, '', 'createCustom'],
])(
  'workoutView has the right actions and buttons for a workout %s',
  (_what, workout, args, actions, buttons) => {
    const view = workoutView(stateWith(workout), { workoutId: 'w', ...args })!;
    expect([kinds(view.actions), kinds(view.buttons)]).toEqual([actions, buttons]);
  },
);

test('workoutView leaves out sections without data', () => {
  // A single score is enough to get the goals section. It also empties the list of goal names in
  // the description.
  const score = { goalId: 'g', score: 1, rawScore: undefined, goalMet: undefined };
  const full = { description: 'Down and up (Mara)', trainingEffectGoals: [score] };
  const movements = new Map([
    ['squat', Movement.make({ id: 'squat', name: 'Squat', onMachine: true, countReps: true })],
  ]);
  const sectionsOf = (workout: Partial<Workout>, more?: Partial<AppState>) =>
    workoutView(stateWith(workout, more), { workoutId: 'w' })!.sections;
  expect(kinds(sectionsOf(full, { movements }))).toBe('description goals blocks');
  // No movements are passed here, which affects the blocks but not the description at index 0. The
  // note in parentheses at the end is cut off.
  expect(sectionsOf(full)[0]).toMatchObject({ text: 'Down and up' });
  // A workout for the phone has no goals section, even though it has scores.
  expect(kinds(sectionsOf({ ...full, mobileFriendly: true }, { movements }))).toBe(
    'description blocks',
  );
  // Undefined sets give a placeholder instead of no section, so that the page can tell loading
  // from empty.
  expect(kinds(sectionsOf({ sets: undefined }, { movements }))).toBe('awaited');
});

test('workoutView shows the image, duration and friends of a live class', () => {
  const live = LiveWorkout.make({
    id: 'class',
    workoutId: 'w',
    timelineId: 't',
    url: '',
    ingestEndpoint: '',
    utcScheduledAt: now(),
    assetId: 'studio',
    duration: 1_200,
  });
  // The friends are only added if the member's own profile is public.
  const userPermissions = Permissions.make({ publicProfile: 'public' });
  const state = stateWith(
    { assetId: 'gym', duration: 600 },
    { liveWorkouts: [live], userPermissions },
  );
  const view = workoutView(state, { workoutId: 'w', liveWorkoutId: 'class' })!;
  // The class wins over the workout: its 1,200 seconds give 20 minutes, where the workout's 600
  // would give 10.
  expect(view.card).toMatchObject({ assetId: 'studio', minutes: 20 });
  expect(view.sections[0]).toMatchObject({ kind: 'date', friends: { workoutId: 'w', live } });
});

test('selectWorkoutToShow finds a workout of a program by its number, and ignores an invalid number', () => {
  const slot = ProgramWorkout.make({
    id: 's',
    programId: 'p',
    workoutId: 'other',
    level: 'all',
    workoutNumber: 1,
    duration: 60,
  });
  const program = Program.make({
    id: 'p',
    name: 'P',
    description: '',
    workoutsPerWeek: 1,
    weeks: 1,
    publishState: 'published',
    level: 'all',
    workouts: [],
    programWorkouts: [slot],
  });
  const state = stateWith({ programId: 'p' }, { programs: new Map([['p', program]]) });
  const other = { ...usual, id: 'other' };
  // The entry of the program can only lead to this workout if the state contains it, so it is
  // added next to w.
  const known = { ...state, workouts: new Map([...state.workouts!, ['other', other]]) };
  const at = (workoutNumber: number) =>
    selectWorkoutToShow(known, { workoutId: 'w', form: {}, programId: 'p', workoutNumber })?.id;
  // Number 1 reads index 0 and finds the slot. Numbers 0 and 7 read the indexes -1 and 6, where
  // there is no entry, so the workout with the given id is kept.
  expect([at(1), at(0), at(7)]).toEqual(['other', 'w', 'w']);
  // The only slot belongs to another workout, so w has no number in the program and the page uses
  // its plain title.
  expect(workoutView(state, { workoutId: 'w' })!.title).toBe('Legs');
});

test('workoutView shows the accessories of the tapped tile until the workout has its sets', () => {
  const tile = Tile.make({ type: 'workout', accessories: ['bench'] });
  const accessoriesOf = (workout: Partial<Workout>) =>
    workoutView(stateWith(workout, { movements: new Map() }), { workoutId: 'w', tile })!
      .accessories;
  // The movements are an empty map, not undefined, so the missing sets alone make the view fall
  // back to the tile.
  expect(accessoriesOf({ sets: undefined })).toEqual(new Set(['bench']));
  // An empty set is a known result and must replace the bench of the tile.
  expect(accessoriesOf({ sets })).toEqual(new Set());
});
