import { milestoneCategoryIds } from './achievementIds.ts';
import type { Achievement } from './achievements.ts';

export type HighlightKind = keyof typeof milestoneCategoryIds;

const highlightKinds = Object.keys(milestoneCategoryIds) as HighlightKind[];

/** Returns the type of a milestone. Undefined for a badge. */
export const highlightKindOf = ({ achievementCategoryId }: Achievement) =>
  highlightKinds.find((kind) => milestoneCategoryIds[kind] === achievementCategoryId);
