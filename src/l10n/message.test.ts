import { expect, test } from 'vitest';
import { browseTexts } from './browse.ts';
import { builderTexts } from './builder.ts';
import { commonTexts } from './common.ts';
import { detailsTexts } from './details.ts';
import { homeTexts } from './home.ts';
import { settingsTexts } from './settings.ts';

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
  [browseTexts.armAngle('high'), 'High Angle'],
  [detailsTexts.repsPerSide('both'), 'Reps Per Side'],
  [browseTexts.bodyRegionsByTargetArea('activeRecovery'), ''],
  [settingsTexts.levelDescription('custom'), ''],
])('a choice without a text of its own takes the one for all others: %j', (text, expected) => {
  expect(text).toBe(expected);
});
