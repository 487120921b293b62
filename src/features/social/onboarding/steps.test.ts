/*
 * Checks which steps remain for three starting states, and that the `username` flow opens the step
 * right after the introduction.
 */
import { expect, test } from 'vitest';
import { firstStepAt, stepsFor } from './steps.ts';

/**
 * No starting state removes these steps, so they are expected in every row.
 */
const always = ['adjustProfile', 'facebook', 'joinActivityFeed'];

test.each([
  [false, false, false, ['setUsername', 'setLocation', ...always, 'joinLeaderboard']],
  [true, false, true, ['setLocation', ...always]],
  [true, true, true, always],
])(
  'stepsFor skips completed steps: username %s, location %s, leaderboard %s',
  (hasUsername, hasLocation, isRanked, between) => {
    const steps = stepsFor({ hasUsername, hasLocation, isRanked });
    expect(steps).toEqual(['optIntoSocial', ...between, 'completedSocialOnboarding']);
    expect(steps[firstStepAt('username')]).toBe(between[0]);
  },
);
