import type { Level, TargetArea } from '#models/catalogue/traits.ts';
import { commonTexts } from './common.ts';
import { socialTexts } from './social.ts';

/** The properties of a workout or program that are shown in one line. */
interface WorkoutFacts {
  /** Shown first. Usually the name of the coach. */
  readonly leading?: string | undefined;
  readonly minutes?: number | undefined;
  readonly weeks?: number | undefined;
  readonly workoutsPerWeek?: number | undefined;
  /** True if the schedule is only a recommendation. */
  readonly isRecommended?: boolean | undefined;
  /** Duration of each workout in a program, in minutes. */
  readonly workoutMinutes?: readonly number[] | undefined;
  readonly targetArea?: TargetArea | undefined;
  readonly goal?: string | undefined;
  readonly level?: Level | undefined;
  readonly workoutNumber?: number | undefined;
}

/** Returns "3x/4 weeks" for a program, and a duration such as "30 Min" for a workout. */
function scheduleText({ minutes, weeks, workoutsPerWeek, isRecommended }: WorkoutFacts): string {
  if (weeks === undefined || workoutsPerWeek === undefined)
    return minutes === undefined ? '' : `${minutes} ${commonTexts.min}`;
  const perWeek = commonTexts.workoutsPerWeek(workoutsPerWeek);
  const schedule = `${perWeek}/${commonTexts.numWeeks(weeks).toLowerCase()}`;
  return isRecommended ? `${commonTexts.recommended} ${schedule}` : schedule;
}

/** Returns the range from the shortest to the longest workout, such as "20-30 min". */
function minuteRange(minutes: readonly number[]): string {
  const [shortest, longest] = [Math.min(...minutes), Math.max(...minutes)];
  const range = longest > shortest ? `${shortest}-${longest}` : shortest;
  return `${range} ${commonTexts.min.toLowerCase()}`;
}

/** Returns a line such as "30 Min • Full • Intermediate". Unknown properties are left out. */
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
  const levelAndGoal = [commonTexts.level(level), goal.trim()];
  return [
    leading.trim(),
    scheduleText(facts),
    socialTexts.targetAreaShort(targetArea),
    ...(workoutsPerWeek === undefined ? levelAndGoal : levelAndGoal.toReversed()), // for programs, the goal is more important than the level
    workoutMinutes.length > 0 ? minuteRange(workoutMinutes) : '',
    workoutNumber > 0 ? commonTexts.workoutNum(workoutNumber) : '',
  ]
    .filter(Boolean)
    .join('\u00a0• '); // keeps a line from starting with a bullet
}
