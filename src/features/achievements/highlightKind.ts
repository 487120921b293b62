import { milestoneCategoryIds } from '#models/progress/achievementIds.ts';
import type { Achievement } from '#models/progress/achievements.ts';

export type HighlightKind = keyof typeof milestoneCategoryIds;

const highlightKinds = Object.keys(milestoneCategoryIds) as HighlightKind[];

/** Returns the type of a milestone. Undefined for a badge. */
export const highlightKindOf = ({ achievementCategoryId }: Achievement) =>
  highlightKinds.find((kind) => milestoneCategoryIds[kind] === achievementCategoryId);
