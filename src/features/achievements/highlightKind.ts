import type { Achievement } from '#models/progress/achievements.ts';

/** The type of each milestone, by the id of its category. */
const highlightKinds = {
  '0015a05f-fc62-4d47-bab7-eea62e14120e': 'workout',
  '5c6f9a6c-7ad1-46ec-8161-67d73ad22f42': 'streak',
  'b2195a4e-e0e6-4f06-b170-1b9d428b1f29': 'volume',
  '156f61ab-8339-45e3-9ec0-fc0c17008e06': 'weeklyTargetHit',
  '8e9005b9-a61b-4b74-9391-fd24855910ea': 'timeUnderTension',
} as const;
export type HighlightKind = (typeof highlightKinds)[keyof typeof highlightKinds];

/** Returns the type of a milestone. Undefined for a badge. */
export const highlightKindOf = ({
  achievementCategoryId: id,
}: Achievement): HighlightKind | undefined => highlightKinds[id as keyof typeof highlightKinds];
