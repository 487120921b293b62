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

/** "30 Min • Full • Intermediate", without what is not known. */
export function workoutFactsLine(facts: WorkoutFacts): string {
  const {
    leading = '',
    targetArea = 'other',
    goal = '',
    level = 'none',
    workoutNumber = 0,
  } = facts;
  return [
    leading.trim(),
    scheduleText(facts),
    socialTexts.targetAreaShort(targetArea),
    goal.trim(),
    commonTexts.level(level),
    workoutNumber > 0 ? commonTexts.workoutNum(workoutNumber) : '',
  ]
    .filter(Boolean)
    .join('\u00a0• '); // no line begins with a point
}
