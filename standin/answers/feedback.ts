import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { Cue } from '../worlds/catalogue/cues.ts';
import { cuesFor } from '../worlds/catalogue/cues.ts';
import { randomFrom } from '../worlds/random.ts';
import type { World } from '../worlds/world.ts';

/** The repetitions that a film of a set shows. */
export const FILMED_REPS = 4;

/** The camera films how a movement begins, in the first two blocks. */
export function isFilmed(set: WorkoutSetActivity, { catalogue }: World): boolean {
  const isOnTrainer = catalogue.movement(set.movementId)?.onMachine ?? false;
  return isOnTrainer && set.repetition === 1 && set.blockNumber <= 2;
}

interface Mistake {
  readonly cue: Cue;
  readonly repNumber: number;
  /** How sure the camera is, up to 1. */
  readonly score: number;
}

/** What was wrong with a filmed set: often nothing, sometimes the same thing twice. */
export function feedbackOn(set: WorkoutSetActivity, world: World): readonly Mistake[] {
  const movement = world.catalogue.movement(set.movementId);
  if (!movement || !isFilmed(set, world)) return [];
  // Not by the id, which tells the day: the same things are wrong tomorrow.
  const { workoutId, setGroup, sideNumber } = set;
  const random = randomFrom(`feedback ${workoutId} ${setGroup} ${sideNumber}`);
  const cues = random.some(cuesFor(movement), random.between(0, 2));
  const mistakes = cues.map((cue) => ({ cue, repNumber: random.between(1, 2), score: 0.8 }));
  const again = mistakes.slice(0, random.between(0, 1));
  return [...mistakes, ...again.map((one) => ({ ...one, repNumber: FILMED_REPS, score: 0.6 }))];
}
