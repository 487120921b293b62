/*
 * Checks the rules behind the home tiles without rendering them: when a streak is at risk, how
 * long the challenge is offered, how milestones are worded and which weekly target applies. Each
 * table feeds small hand-built records to a selector or formatter and compares the result. The
 * dates lie around the turn of the year 2026 to 2027, where the ISO week and the calendar year
 * disagree.
 */
import { expect, test } from 'vitest';
import {
  completedMilestoneLabel,
  nextMilestoneLabel,
} from '#features/achievements/milestoneLabels.ts';
import { selectNewMemberChallenge } from '#features/challenges/newMemberChallenge.ts';
import { isStreakAtRisk } from '#features/progress/streak.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { GoalMetric, MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import type { Achievement } from '#models/progress/achievements.ts';
import { Streaks } from '#models/progress/streaks.ts';
import { ChallengeEnrollment } from '#models/schedule/challenge.ts';
import { newAppState } from '#store/newAppState.ts';
import { goalWeek } from './goalWeeks.ts';

// The week in question runs from Monday, December 28 to Sunday, January 3. A last workout on
// December 24 or 27 belongs to the week before, yet the warning isn't due on Wednesday. From
// Thursday on it is, unless there has been a workout since Monday.
test.each([
  ['on Wednesday there is time', '2026-12-30', '2026-12-24', false],
  ['on Thursday it has to be said', '2026-12-31', '2026-12-27', true],
  ['on Sunday, too', '2027-01-03', '2026-12-27', true],
  ['a workout on Monday has saved it', '2026-12-31', '2026-12-28', false],
])('a streak is at risk: %s', (_when, today, lastWorkout, isAtRisk) => {
  const utcTimestamp = parseDateTime(`${lastWorkout}T18:00:00`);
  // The streak is stored under the ID of the signed-in user, so both have to be "me".
  const state = newAppState({
    secureStorage: SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) }),
    userStreaks: new Map([['me', Streaks.make({ userId: 'me', currentStreak: 3, maxStreak: 3 })]]),
    workoutHistories: [{ utcTimestamp } as WorkoutHistory],
  });
  expect(isStreakAtRisk(state, today)).toBe(isAtRisk);
});

// The deadline day itself no longer counts: the challenge is there at 23:59 on the 29th and gone a
// minute after midnight. The times have no offset, so Date reads them as local time.
test.each([
  ['2027-01-20T09:00:00', true],
  ['2027-01-29T23:59:00', true],
  ['2027-01-30T00:01:00', false],
])('a challenge until the 30th is there on %s: %s', (at, isThere) => {
  const enrollment = ChallengeEnrollment.make({
    id: 'mine',
    challengeId: 'e70d54f6-0de6-471b-80dc-4da78ca77015',
    deadlineDate: '2027-01-30',
  });
  const state = newAppState({ challengeEnrollments: [enrollment] });
  expect(selectNewMemberChallenge(state, new Date(at)) !== undefined).toBe(isThere);
});

/**
 * Fills in just the fields that these cases need; the cast hides the missing ones.
 */
const milestone = (achievementCategoryId: string, name = '', value = 0) =>
  ({ achievementCategoryId, name, value }) as Achievement;
const STREAK = '5c6f9a6c-7ad1-46ec-8161-67d73ad22f42';
const UNDER_TENSION = '8e9005b9-a61b-4b74-9391-fd24855910ea';
const VOLUME = 'b2195a4e-e0e6-4f06-b170-1b9d428b1f29';

// A streak of 104 weeks is called "2 Years" if its name has the number in digits. "Two Years"
// can't be used that way, so the label falls back to the value in weeks. Time under tension is in
// seconds: 7,200 / 3,600 = 2 hours. An unknown category keeps its name.
test.each([
  [milestone(STREAK, '2 Year Streak', 104), '2 Years'],
  [milestone(STREAK, '4 Week Streak', 4), '4 Weeks'],
  [milestone(STREAK, 'Two Years', 104), '104 Weeks'],
  [milestone(VOLUME, '', 10_000), '10,000 lbs'],
  [milestone(UNDER_TENSION, '', 7_200), '2 hours'],
  [milestone('a badge', 'Early Bird'), 'Early Bird'],
])('a milestone that was reached says %#: %s', (reached, label) => {
  expect(completedMilestoneLabel(reached)).toBe(label);
});

// 5,399 seconds are one second short of an hour and a half and still give "1 hour".
test.each([
  [5_399, '1 hour'],
  [7_200, '2 hours'],
])('%d seconds under tension are %s', (timeUnderTension, label) => {
  const progress = { timeUnderTension } as Parameters<typeof nextMilestoneLabel>[1];
  expect(nextMilestoneLabel(milestone(UNDER_TENSION), progress)).toBe(label);
});

const goal = { id: 'goal' } as Goal;
/**
 * The range reaches 10 to either side of the target, so a target of 120 has a lower end of 110.
 * Week numbers consist of the year and a two-digit week.
 */
const target = (weekNumber: number, value: number) =>
  TargetScore.make({
    userId: 'me',
    metricId: 'metric',
    target: value,
    lowRange: value - 10,
    highRange: value + 10,
    weekNumber,
  });

// January 2, 2027 is a Saturday in ISO week 53 of 2026, hence 202653. With targets of 120 now and
// 100 the week before, the change is 20. A target from week 1 still applies in week 53, with a
// lower end of 100 - 10 = 90.
test.each([
  [
    'a new target is measured by the last one',
    [target(202_653, 120), target(202_652, 100)],
    20,
    110,
  ],
  ['the first one by nothing', [target(202_653, 120)], undefined, 110],
  ['an old one stays until there is another', [target(202_601, 100)], undefined, 90],
  ['without one there is no range', [], undefined, 0],
])(
  'of the first days of 2027, a week of the year before: %s',
  (_what, targets, change, lowRange) => {
    // The metric links the records: its goalId leads from the goal to the metric, whose ID is the
    // key of both maps.
    const week = goalWeek(
      goal,
      {
        goalMetrics: [GoalMetric.make({ id: 'metric', goalId: 'goal' })],
        targetScores: new Map([['metric', targets]]),
        metricScores: new Map([
          [
            'metric',
            [MetricScore.make({ userId: 'me', metricId: 'metric', score: 7, weekNumber: 202_653 })],
          ],
        ]),
      },
      '2027-01-02',
    );
    expect(week).toMatchObject({ change, lowRange, score: 7 });
  },
);
