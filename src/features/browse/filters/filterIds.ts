// Ids of filter options and items in the catalog that the app treats specially.

/** Item for custom workouts. */
export const CUSTOM_WORKOUTS = 'e64c6e83-c740-4da3-8d48-d2c60da900a5';
/** Item for workouts that need the trainer. */
export const ON_TRAINER = '0ae5fc7d-b66b-41a9-b4ee-7ad559749946';
export const ANKLE_STRAPS = '2eab10ab-400e-4c1d-808a-878e4e8d483b';
export const KESTRUNE = [
  '45fc7fd4-ab8f-44a1-a91d-37f82ea892ad',
  '39cbb06f-087d-4a5d-ab7f-051444761b5a',
];
/** Item for workouts in the member's current program. */
export const CURRENT_PROGRAM = '5bdf826b-7a56-412f-8b10-d5f3d779a88f';

/**
 * The ids of each option. Workouts, programs and movements have different ids for the same option.
 */
const optionIds = {
  bodyRegions: ['5982eaa4-9e3e-4a03-af45-35624f0d4850', 'bodyRegion'],
  levels: ['8f663bac-a5dc-4c8a-a1d2-2188531473d8', '81bca4e5-7a01-4387-9305-a2fc7d7027ff'],
  duration: ['405dd2f7-58f4-4c38-8824-44d820c5a2ec', 'f5e6cad2-4a47-4503-92a2-d07d39dde557'],
  coaches: ['d5dd7c36-e11a-4004-a249-3798b0cdaec7', 'a0517525-6cf5-4513-8d3b-53b3790dd004'],
  goals: ['acfa9989-bc13-42d4-b866-63d168baf376', '9b2d6576-3ab2-4020-a584-21d2133a4542'],
  moreGoals: ['197a3e95-3d5b-40af-bc43-a798813d25ca', '228ef153-61e7-4588-a345-565eca8cd53b'],
  numbers: ['7c864b24-741f-47d1-9538-81f5e5a97a6d', '8f12a6a6-5b50-4d58-a489-c43833cb5195'],
  types: ['acb6cc93-ffdd-4260-bb17-235a27dde683', 'a2bd2d8a-11e3-4392-a183-ee967f7221ab'],
  muscleGroups: ['50991cf0-961c-44fe-a99f-93dc853c7f80', 'muscleGroup'],
  accessories: ['691be811-1d68-4bd2-ab7d-2a3ae7a20d99', 'accessory'],
  formats: ['7ed850a7-30e7-4594-b79c-e8f5093c769d', '5b5447bc-785e-11ec-90d6-0242ac120003'],
  articleCategories: ['article_category'],
} as const satisfies Record<string, readonly string[]>;

/** The meaning of an option, independent of its ids. */
export type OptionRole = keyof typeof optionIds;

const roles = new Map<string, OptionRole>(
  Object.entries(optionIds).flatMap(([role, ids]) => ids.map((id) => [id, role as OptionRole])),
);

export const roleOf = ({ id }: { readonly id: string }): OptionRole | undefined => roles.get(id);

/**
 * True if the member can also exclude items. Possible for muscle groups, and for accessories of
 * workouts.
 */
export const canExclude = (option: { readonly id: string }): boolean =>
  roleOf(option) === 'muscleGroups' || option.id === optionIds.accessories[0];
