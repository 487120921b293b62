/*
 * Pins down which survey belongs to a rating and how comments are gathered, with plain data and no
 * screen.
 */
import { expect, test } from 'vitest';
import { FeedbackPrompt, Survey } from '#models/activity/survey.ts';
import { commentOf, surveyForStars } from './surveyOfStars.ts';

/**
 * The surveys share the prompt id `comment`, which the last test relies on.
 */
const survey = (id: string, stars?: number) =>
  Survey.make({
    id,
    stars,
    prompts: [FeedbackPrompt.make({ id: 'comment', text: 'Anything else?', type: 'Text' })],
  });

// With 2 stars nothing matches, so the first survey's count, 1, is looked up instead. That finds
// `a`, or `later` if it repeats the count, as the last match wins.
test.each([
  { stars: 3, surveys: [survey('a', 1), survey('b', 3), survey('c', 5)], id: 'b' },
  { stars: 2, surveys: [survey('a', 1), survey('b', 3)], id: 'a' },
  { stars: 2, surveys: [survey('a', 1), survey('b', 3), survey('later', 1)], id: 'later' },
  { stars: 0, surveys: [survey('a', 4), survey('without stars', 0)], id: 'without stars' },
  { stars: 0, surveys: [], id: undefined },
])('surveyForStars returns survey $id for $stars stars', ({ stars, surveys, id }) => {
  expect(surveyForStars(surveys, stars)?.id).toBe(id);
});

test('commentOf includes a comment only once if several surveys ask for it', () => {
  const answers = new Map([
    ['comment', 'Loved it'],
    ['other', 'Yes'],
  ]);
  // `Yes` is left out because no text prompt has the id `other`.
  expect(commentOf([survey('a'), survey('b')], answers)).toBe('Loved it');
});
