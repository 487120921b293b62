// Ids of filter items that the app treats specially.

export const CUSTOM_WORKOUTS = 'e64c6e83-c740-4da3-8d48-d2c60da900a5';
/** Workouts that need the trainer. */
export const ON_TRAINER = '0ae5fc7d-b66b-41a9-b4ee-7ad559749946';
/** Workouts that can be done without the trainer. */
export const ON_THE_GO = '43b77f8e-8f4e-4809-bcf1-2527e57c2699';
export const ANKLE_STRAPS = '2eab10ab-400e-4c1d-808a-878e4e8d483b';
export const KESTRUNE = [
  '45fc7fd4-ab8f-44a1-a91d-37f82ea892ad',
  '39cbb06f-087d-4a5d-ab7f-051444761b5a',
] as const;
/** Workouts in the member's current program. */
export const CURRENT_PROGRAM = '5bdf826b-7a56-412f-8b10-d5f3d779a88f';
