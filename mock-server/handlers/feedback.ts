import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { Cue } from '../data/catalogue/cues.ts';
import { cuesFor } from '../data/catalogue/cues.ts';
import type { MockDatabase } from '../data/database.ts';
import { randomFrom } from '../data/random.ts';

/** Number of reps in a clip. */
export const FILMED_REPS = 4;

/**
 * True if the set was filmed. The camera films the first set of each movement in the first two
 * blocks.
 */
export function isFilmed(set: WorkoutSetActivity, { catalogue }: MockDatabase): boolean {
  const isOnTrainer = catalogue.movement(set.movementId)?.onMachine ?? false;
  return isOnTrainer && set.repetition === 1 && set.blockNumber <= 2;
}

interface Mistake {
  readonly cue: Cue;
  readonly repNumber: number;
  /** Confidence of the detection, from 0 to 1. */
  readonly score: number;
}

/** Returns the mistakes in a filmed set. There can be none, or the same one twice. */
export function feedbackOn(set: WorkoutSetActivity, db: MockDatabase): readonly Mistake[] {
  const movement = db.catalogue.movement(set.movementId);
  if (!movement || !isFilmed(set, db)) return [];
  // Don't use the id as the seed: it contains the date, and the mistakes should be the same every
  // day.
  const { workoutId, setGroup, sideNumber } = set;
  const random = randomFrom(`feedback ${workoutId} ${setGroup} ${sideNumber}`);
  const cues = random.some(cuesFor(movement), random.between(0, 2));
  const mistakes = cues.map((cue) => ({ cue, repNumber: random.between(1, 2), score: 0.8 }));
  const again = mistakes.slice(0, random.between(0, 1));
  return [...mistakes, ...again.map((one) => ({ ...one, repNumber: FILMED_REPS, score: 0.6 }))];
}
