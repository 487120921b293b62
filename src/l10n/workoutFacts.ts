import type { Level, TargetArea } from '#models/catalogue/traits.ts';
import { commonTexts } from './common.ts';
import { socialTexts } from './social.ts';

/** What is known of a workout or program. */
interface WorkoutFacts {
  /** Who leads it, or something else that comes first. */
  readonly leading?: string | undefined;
  readonly minutes?: number | undefined;
  readonly weeks?: number | undefined;
  readonly workoutsPerWeek?: number | undefined;
  /** Says that the weeks are a recommendation. */
  readonly isRecommended?: boolean | undefined;
  /** How long each of a program's workouts takes. */
  readonly workoutMinutes?: readonly number[] | undefined;
  readonly targetArea?: TargetArea | undefined;
  readonly goal?: string | undefined;
  readonly level?: Level | undefined;
  readonly workoutNumber?: number | undefined;
}

/** "3x/4 weeks" for a program, else "30 Min". */
function scheduleText({ minutes, weeks, workoutsPerWeek, isRecommended }: WorkoutFacts): string {
  if (weeks === undefined || workoutsPerWeek === undefined)
    return minutes === undefined ? '' : `${minutes} ${commonTexts.min}`;
  const perWeek = commonTexts.workoutsPerWeek(workoutsPerWeek);
  const schedule = `${perWeek}/${commonTexts.numWeeks(weeks).toLowerCase()}`;
  return isRecommended ? `${commonTexts.recommended} ${schedule}` : schedule;
}

/** "20-30 min", from the shortest workout to the longest. */
function minuteRange(minutes: readonly number[]): string {
  const [shortest, longest] = [Math.min(...minutes), Math.max(...minutes)];
  const range = longest > shortest ? `${shortest}-${longest}` : shortest;
  return `${range} ${commonTexts.min.toLowerCase()}`;
}

/** "30 Min • Full • Intermediate", without what is not known. */
export function workoutFactsLine(facts: WorkoutFacts): string {
  const {
    leading = '',
    targetArea = 'other',
    goal = '',
    level = 'none',
    workoutMinutes = [],
    workoutNumber = 0,
    workoutsPerWeek,
  } = facts;
  const told = [commonTexts.level(level), goal.trim()];
  return [
    leading.trim(),
    scheduleText(facts),
    socialTexts.targetAreaShort(targetArea),
    ...(workoutsPerWeek === undefined ? told : told.toReversed()), // of a program the goal says more
    workoutMinutes.length > 0 ? minuteRange(workoutMinutes) : '',
    workoutNumber > 0 ? commonTexts.workoutNum(workoutNumber) : '',
  ]
    .filter(Boolean)
    .join('\u00a0• '); // no line begins with a point
}
