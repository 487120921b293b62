import { expect, test } from 'vitest';
import { builderTexts } from './builder.ts';
import { commonTexts } from './common.ts';
import { homeTexts } from './home.ts';
import { progressTexts } from './progress.ts';
import { settingsTexts } from './settings.ts';
import { socialTexts } from './social.ts';

test.each([
  [commonTexts.minutes(0), '0 mins'],
  [commonTexts.minutes(1), '1 min'],
  [commonTexts.minutes(-1), '-1 mins'],
  [builderTexts.numMovements(0), 'No Movements'],
  [homeTexts.newMemberChallengeSubtitle(1, 3, 5), '3/5 workout days | 1 day left'],
])('a count chooses its form: %j', (text, expected) => {
  expect(text).toBe(expected);
});

test.each([
  [builderTexts.armAngle('high'), 'High Angle'],
  [progressTexts.repsPerSide('both'), 'Reps Per Side'],
  [socialTexts.bodyRegionsByTargetArea('activeRecovery'), ''],
  [settingsTexts.levelDescription('custom'), ''],
])('a choice without a text of its own takes the one for all others: %j', (text, expected) => {
  expect(text).toBe(expected);
});
