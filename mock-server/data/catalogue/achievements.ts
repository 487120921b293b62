/*
 * Builds the achievements that members can earn: series of milestones, whose steps rise with a
 * total, and badges, which have no threshold. One helper turns a list of numbers into a series and
 * keeps a function beside it that tells how much a single workout adds to the total. Another
 * helper makes the badges. The streak series is exported on its own and is also part of the list
 * of series, as the same object.
 */
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { SELFIE_ACHIEVEMENT, milestoneCategoryIds } from '#models/progress/achievementIds.ts';
import { Achievement } from '#models/progress/achievements.ts';
import { slug } from '../names.ts';

/** A series of milestones. A member earns each one when the total reaches its value. */
interface Ladder {
  /** Category, which determines what the series counts. */
  readonly categoryId: string;
  readonly name: string;
  readonly steps: readonly Achievement[];
  /** Returns the value that a workout adds. Not used for streaks, which are counted in weeks. */
  readonly gain: (history: WorkoutHistory) => number;
}

/**
 * Adds thousands separators for display: 1000 becomes 1,000. The locale is fixed, so the names
 * don't depend on the machine.
 */
const grouped = (value: number): string => value.toLocaleString('en-US');

const ladder = (
  categoryId: string,
  name: string,
  values: readonly number[],
  describe: (value: number) => string,
  gain: Ladder['gain'],
): Ladder => ({
  categoryId,
  name,
  gain,
  steps: values.map((value) => {
    const description = describe(value);
    // The id and asset id take the plain number, while the texts take the formatted one. For
    // Volume, 10000 ends the id as -10000 but reads "10,000 lbs Lifted".
    return Achievement.make({
      id: `${slug(name)}-${value}`,
      name: description,
      description: `You have reached ${description}. Wear it proudly.`,
      shortDescription: `You have reached ${description}.`,
      achievementCategoryId: categoryId,
      assetId: `milestone-${slug(name)}-${value}`,
      iconAssetId: `icon-milestone-${slug(name)}`,
      value,
    });
  }),
});

const workoutLadder = ladder(
  milestoneCategoryIds.workout,
  'Workouts',
  [1, 10, 25, 50, 100, 200, 300, 400, 500, 750, 1_000],
  (value) => (value === 1 ? '1 Workout' : `${grouped(value)} Workouts`),
  () => 1,
);
/**
 * The values are weeks. A gain of 0 keeps workouts from adding to this series.
 */
export const streakLadder = ladder(
  milestoneCategoryIds.streak,
  'Streaks',
  [2, 4, 8, 12, 26, 52, 104],
  (value) => `${value} Week Streak`,
  () => 0,
);
/**
 * Time under tension is in seconds: 18000 / 3600 reads "5 Hours Under Tension". A workout without
 * a volume or time adds 0 instead of undefined, which would turn a sum into NaN.
 */
export const ladders: readonly Ladder[] = [
  workoutLadder,
  streakLadder,
  ladder(
    milestoneCategoryIds.volume,
    'Volume',
    [
      10_000, 50_000, 100_000, 250_000, 500_000, 1_000_000, 2_000_000, 3_000_000, 4_000_000,
      5_000_000, 10_000_000,
    ],
    (value) => `${grouped(value)} lbs Lifted`,
    ({ totalVolume = 0 }) => totalVolume,
  ),
  ladder(
    milestoneCategoryIds.timeUnderTension,
    'Time Under Tension',
    [18_000, 36_000, 90_000, 180_000, 360_000, 540_000, 720_000, 1_080_000],
    (value) => `${value / 3_600} Hours Under Tension`,
    ({ timeUnderTension = 0 }) => timeUnderTension,
  ),
];

const badge = (
  id: string,
  name: string,
  description: string,
  shortDescription: string,
): Achievement =>
  Achievement.make({
    id,
    name,
    description,
    shortDescription,
    achievementCategoryId: 'badges',
    assetId: `badge-${id}`,
    value: 0,
  });

/** The app requests this achievement when the member has shared a selfie. */
export const selfieBadge = badge(
  SELFIE_ACHIEVEMENT,
  'Say Cheese',
  'You shared a selfie after a workout.',
  'Share a selfie after a workout.',
);
export const earlyBadge = badge(
  'early-bird',
  'Early Bird',
  'You trained before seven in the morning.',
  'Train before seven in the morning.',
);
export const badges: readonly Achievement[] = [selfieBadge, earlyBadge];
