/*
 * Records consent to the terms, ratings of feedback, and the set activities whose feedback was
 * reviewed.
 */
import type { AppState } from '#models/AppState.ts';
import { setEntry, setEntryAsLatest } from '../changes/maps.ts';
import { sets } from './fields.ts';

export const acceptTermsAndConditionsForCV = sets('hasAcceptedTermsAndConditionsForCV');

interface FeedbackRating {
  readonly setActivityId: string;
  readonly feedbackId: string;
  readonly isThumbsUp: boolean;
}

/**
 * Ratings are nested maps, by set activity and then by feedback. The inner map is copied with the
 * new rating, so earlier ratings of the same set activity stay, and its outer entry moves to the
 * end.
 */
export const updateFeedbackRating = (
  { formFeedbackRatings: ratings }: AppState,
  { setActivityId, feedbackId, isThumbsUp }: FeedbackRating,
) => ({
  formFeedbackRatings: setEntryAsLatest(
    ratings,
    setActivityId,
    setEntry(ratings.get(setActivityId), feedbackId, isThumbsUp),
  ),
});

/**
 * The ids pass through a set, so a repeated id keeps its first place.
 */
export const updateReviewedFeedbackBySetActivityId = (
  { reviewedFeedbackBySetActivityId: reviewed = [] }: AppState,
  setActivityId: string,
) => ({
  reviewedFeedbackBySetActivityId: [...new Set([...reviewed, setActivityId])],
});
