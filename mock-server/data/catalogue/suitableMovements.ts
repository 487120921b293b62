/*
 * Picks the movements that a workout may use, by body region, by whether they are done on the
 * machine, and by what words in its title promise. A table of patterns maps a title within an area
 * to one more test, which `suitableMovements` applies last. The result keeps the order of
 * `movements`.
 */
import type { Movement } from '#models/catalogue/movement.ts';
import type { MuscleGroup, TargetArea } from '#models/catalogue/traits.ts';
import { movements } from './movements.ts';

export interface WorkoutPlan {
  readonly workoutId: string;
  readonly title: string;
  readonly targetArea: TargetArea;
  readonly minutes: number;
  /** True for workouts without the trainer. */
  readonly mobileFriendly: boolean;
}

const pulls = ({ muscleGroups = [] }: Movement): boolean =>
  muscleGroups.includes('back') || muscleGroups.includes('biceps');
const uses =
  (muscle: MuscleGroup) =>
  ({ muscleGroups = [] }: Movement): boolean =>
    muscleGroups.slice(0, 2).includes(muscle);

/** Restricts the movements by words in the title, so that a push workout contains no pulls. */
const promises: readonly [words: RegExp, area: TargetArea, keeps: (one: Movement) => boolean][] = [
  [/push|press|chest/i, 'upper', (one) => !pulls(one)],
  [/pull|row|back/i, 'upper', pulls],
  [/squat/i, 'lower', uses('quads')],
  [/deadlift|hinge|glutes/i, 'lower', uses('glutes')],
];

export function suitableMovements(plan: WorkoutPlan): readonly Movement[] {
  const { title, targetArea, mobileFriendly } = plan;
  // The first match in table order wins. 'Heavy Pulls' (upper) keeps nothing but pulls, while
  // 'Back Nine Stamina' (core) matches no entry despite its 'back', so the region alone decides.
  const promised = promises.find(([words, area]) => area === targetArea && words.test(title));
  return movements.filter((movement) => {
    const { bodyRegion, onMachine, hiddenInMovePicker, isGeneric } = movement;
    if (hiddenInMovePicker || isGeneric || (mobileFriendly && onMachine)) return false;
    if (targetArea === 'full') return bodyRegion !== 'activeRecovery';
    return bodyRegion === targetArea && (promised?.[2](movement) ?? true);
  });
}
