/** The workout id of all free lifts, which are exercise without a plan. It has no details page. */
export const freeLiftWorkoutId = '00000000-0000-0000-0000-000000000001';

/** The image of all free lifts. */
export const freeLiftAssetId = '487ab2bf-dfe2-44b6-8d48-a30591fcb63e';

/** Workouts in which the trainer determines a new member's weights. */
export const firstWorkoutIds: readonly string[] = [
  'c0bccbf0-e30b-4b82-8cda-0a3830c8d6f2',
  'c1cd2179-b406-4c9c-a2e9-1b0466514e0c',
];

/** Workouts that measure the member's strength again. */
export const baselineWorkoutIds: readonly string[] = [
  'ec587053-6ef4-30d9-bd72-f0be0cc0980c',
  '55ee2cb3-6e26-4f4c-b644-877d30f5addf',
  '2e2af821-e9a4-4018-a9d3-11648a69fc70',
  '2f3afde3-8a15-4fe8-8d1c-41efb7cf3f4f',
  'f40a1f7a-15e6-4984-8bce-f81182774e40',
  '0bdb1940-d319-4636-8900-71eb75800a05',
];
