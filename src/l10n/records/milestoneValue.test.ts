import { expect, test } from 'vitest';
import { milestoneCategoryIds } from '#models/progress/achievementIds.ts';
import { Achievement } from '#models/progress/achievements.ts';
import { milestoneValue } from './milestoneValue.ts';

const streak = milestoneCategoryIds.streak;
const volume = milestoneCategoryIds.volume;
const timeUnderTension = milestoneCategoryIds.timeUnderTension;

test.each([
  [streak, 53, '53'],
  [streak, 104, '2Y'],
  [timeUnderTension, 7_200, '2'],
  [volume, 250_000, '250K'],
])(
  'milestoneValue for category %s and value %d returns "%s"',
  (achievementCategoryId, value, text) => {
    const texts = { id: '', name: '', description: '', shortDescription: '', assetId: '' };
    expect(milestoneValue(Achievement.make({ ...texts, achievementCategoryId, value }))).toBe(text);
  },
);
