/*
 * Checks the labels of completed and upcoming milestones for different kinds. The category id
 * decides on the kind, and with it the unit.
 */
import { expect, test } from 'vitest';
import type { Achievement } from '#models/progress/achievements.ts';
import { completedMilestoneLabel, nextMilestoneLabel } from './milestoneLabels.ts';

const milestone = (achievementCategoryId: string, name = '', value = 0) =>
  ({ achievementCategoryId, name, value }) as Achievement;
const STREAK = '5c6f9a6c-7ad1-46ec-8161-67d73ad22f42';
const UNDER_TENSION = '8e9005b9-a61b-4b74-9391-fd24855910ea';
const WORKOUTS = '0015a05f-fc62-4d47-bab7-eea62e14120e';
const VOLUME = 'b2195a4e-e0e6-4f06-b170-1b9d428b1f29';

// A leading number below the value counts as years: 2 is less than 104, but 4 isn't less than 4.
// "Two Years" has no leading digits, so the weeks are shown. The last row has the value 0 and
// falls back to its name.
test.each([
  [milestone(STREAK, '2 Year Streak', 104), '2 Years'],
  [milestone(STREAK, '4 Week Streak', 4), '4 Weeks'],
  [milestone(STREAK, 'Two Years', 104), '104 Weeks'],
  [milestone(VOLUME, '', 10_000), '10,000 lbs'],
  [milestone(WORKOUTS, '', 1_000), '1,000 Workouts'],
  [milestone(UNDER_TENSION, '', 7_200), '2 hours'],
  [milestone('a badge', 'Early Bird'), 'Early Bird'],
])('completedMilestoneLabel %#: %s', (reached, label) => {
  expect(completedMilestoneLabel(reached)).toBe(label);
});

// Hours are rounded down: 5,399 / 3,600 is just under 1.5 and gives 1.
test.each([
  [5_399, '1 hour'],
  [7_200, '2 hours'],
])('nextMilestoneLabel for %d seconds under tension returns "%s"', (timeUnderTension, label) => {
  const progress = { timeUnderTension } as Parameters<typeof nextMilestoneLabel>[1];
  expect(nextMilestoneLabel(milestone(UNDER_TENSION), progress)).toBe(label);
});
