import { mobilityWorkoutIds } from '#models/catalogue/mobilityWorkoutIds.ts';
import { movementIds } from '#models/catalogue/movementIds.ts';

/** A movement that the member records to assess their mobility. */
export interface AssessedMovement {
  readonly id: string;
  readonly name: string;
  readonly imageAssetId: string;
}

interface SuggestedWorkout {
  readonly id: string;
  readonly title: string;
  readonly imageAssetId: string;
}

/** The current step of the assessment. */
export type AssessmentStep =
  | { readonly kind: 'screening' }
  | { readonly kind: 'choice' }
  /** `index` is the position in `ankleMovements`. */
  | { readonly kind: 'ankle'; readonly index: number }
  /** `level` is from 1 to 5. */
  | { readonly kind: 'result'; readonly level: number };

export const screeningMovement: AssessedMovement = {
  id: movementIds.neutralGripDeadlift,
  name: 'Neutral Grip Deadlift',
  imageAssetId: 'b166ad48-3342-47f6-b49e-4c14d6902d0e',
};
const squat: AssessedMovement = {
  id: movementIds.bodyWeightSquat,
  name: 'Body Weight Squat',
  imageAssetId: '3587881f-06bb-4198-b946-ea5f8c92c9d9',
};
const splitSquat: AssessedMovement = {
  id: movementIds.splitSquat,
  name: 'Split Squat',
  imageAssetId: '30a47ee0-4f65-4f71-8ea2-6f3532c5796d',
};

/** The most difficult movement first. */
export const ankleMovements: readonly AssessedMovement[] = [
  { ...squat, name: 'Overhead Squat' },
  squat,
  splitSquat,
  { ...splitSquat, name: 'Half-Kneeling Ankle Dorsiflexion Test' },
];

/**
 * Returns the next step after the member has rated a recording. The first movement that looks good
 * determines the level.
 */
export function afterRating(step: AssessmentStep, looksGood: boolean): AssessmentStep {
  if (step.kind === 'screening')
    return looksGood ? { kind: 'result', level: 5 } : { kind: 'choice' };
  if (step.kind !== 'ankle') return step;
  const left = ankleMovements.length - step.index;
  if (looksGood) return { kind: 'result', level: left + 1 };
  return left === 1 ? { kind: 'result', level: 1 } : { kind: 'ankle', index: step.index + 1 };
}

const recovery: readonly SuggestedWorkout[] = [
  {
    id: mobilityWorkoutIds.ankleCalfAndShinRecovery,
    title: 'Ankle, Calf, and Shin Recovery',
    imageAssetId: 'a74499cc-a674-4c1c-aae9-53cd1a72d962',
  },
  {
    id: mobilityWorkoutIds.ankleAndCalfRecovery,
    title: 'Ankle and Calf Recovery',
    imageAssetId: '2f760ae3-ab9d-45b4-af7f-8fb624039a9a',
  },
  {
    id: mobilityWorkoutIds.calfStretchAndRoll,
    title: 'Calf Stretch and Roll',
    imageAssetId: 'f4cbf67c-b2a6-4698-9a6d-4d92910c24d0',
  },
];
const training: readonly SuggestedWorkout[] = [
  {
    id: mobilityWorkoutIds.ankleFitness,
    title: 'Ankle Fitness for Mobility',
    imageAssetId: '0cc637c3-5f88-4545-951d-05991a17f33a',
  },
  {
    id: mobilityWorkoutIds.ankleClinic,
    title: 'Ankle Clinic',
    imageAssetId: '111214eb-f6e2-4531-8223-1dc791315767',
  },
];
const wristAndAnkle: SuggestedWorkout = {
  id: mobilityWorkoutIds.wristAndAnkleMobility,
  title: 'Wrist and Ankle Mobility',
  imageAssetId: '10801a35-b63e-409e-b6f5-14e0f6961f79',
};

export function suggestedWorkouts(level: number): readonly SuggestedWorkout[] {
  if (level === 5) return [];
  return level === 1 ? [...recovery, ...training] : [...training, wristAndAnkle];
}
