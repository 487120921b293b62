/*
 * Derives totals, present types and their order from the count fields of a metric, reading them
 * all through one function.
 */
import type { ReactionMetric, ReactionType } from '#models/social/feed.ts';

/** In the order of the panel. */
export const reactionTypes: readonly ReactionType[] = [
  'muscle',
  'clap',
  'heart',
  'fire',
  'exclamation',
];

/**
 * Builds the field name from the type, such as "clapCount". A missing metric or field counts as 0.
 */
export const countOf = (metric: ReactionMetric | undefined, type: ReactionType): number =>
  metric?.[`${type}Count`] ?? 0;

export const totalReactions = (metric: ReactionMetric | undefined): number =>
  reactionTypes.reduce((sum, type) => sum + countOf(metric, type), 0);

/**
 * Keeps the panel's order, whatever the counts are.
 */
export const presentReactionKinds = (metric: ReactionMetric | undefined): readonly ReactionType[] =>
  reactionTypes.filter((type) => countOf(metric, type) > 0);

/** Sorts the types by frequency, and equal ones by name. */
export const reactionKindsByCount = (metric: ReactionMetric): readonly ReactionType[] =>
  presentReactionKinds(metric)
    .toSorted()
    .toSorted((one, other) => countOf(metric, other) - countOf(metric, one));
