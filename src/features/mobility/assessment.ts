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
  id: 'a9756142-cce9-4720-ba97-2a84a1cf865b',
  name: 'Neutral Grip Deadlift',
  imageAssetId: 'b166ad48-3342-47f6-b49e-4c14d6902d0e',
};
const squat: AssessedMovement = {
  id: '02ba615d-2fa1-4216-81ee-127b9b58644c',
  name: 'Body Weight Squat',
  imageAssetId: '3587881f-06bb-4198-b946-ea5f8c92c9d9',
};
const splitSquat: AssessedMovement = {
  id: 'c7737825-dd6f-44b4-9b25-6ee66b43d07d',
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
    id: '82d6754c-9090-4fb4-99f1-4722245d7946',
    title: 'Ankle, Calf, and Shin Recovery',
    imageAssetId: 'a74499cc-a674-4c1c-aae9-53cd1a72d962',
  },
  {
    id: 'd0fc2c69-bc96-4bc2-a0b3-adefec345209',
    title: 'Ankle and Calf Recovery',
    imageAssetId: '2f760ae3-ab9d-45b4-af7f-8fb624039a9a',
  },
  {
    id: 'b29c6069-74dd-41ce-9d61-a7fa67eec775',
    title: 'Calf Stretch and Roll',
    imageAssetId: 'f4cbf67c-b2a6-4698-9a6d-4d92910c24d0',
  },
];
const training: readonly SuggestedWorkout[] = [
  {
    id: 'eefc5daa-796e-4ff3-9121-95b956a4de9c',
    title: 'Ankle Fitness for Mobility',
    imageAssetId: '0cc637c3-5f88-4545-951d-05991a17f33a',
  },
  {
    id: '30b64dfa-c6aa-4fd6-bedc-67b2f00e4ad1',
    title: 'Ankle Clinic',
    imageAssetId: '111214eb-f6e2-4531-8223-1dc791315767',
  },
];
const wristAndAnkle: SuggestedWorkout = {
  id: '20543393-af5f-404e-972e-ea2e47602068',
  title: 'Wrist and Ankle Mobility',
  imageAssetId: '10801a35-b63e-409e-b6f5-14e0f6961f79',
};

export function suggestedWorkouts(level: number): readonly SuggestedWorkout[] {
  if (level === 5) return [];
  return level === 1 ? [...recovery, ...training] : [...training, wristAndAnkle];
}
