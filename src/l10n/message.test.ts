/*
 * Checks `plural` and `select` through entries of the text modules instead of calling them
 * directly, so a change of wording in those entries fails here too.
 */
import { expect, test } from 'vitest';
import { browseTexts } from './browse.ts';
import { builderTexts } from './builder.ts';
import { commonTexts } from './common.ts';
import { detailsTexts } from './details.ts';
import { homeTexts } from './home.ts';
import { settingsTexts } from './settings.ts';

// -1 takes the plural, because only exactly 1 is singular. In the last row, the 1 is the days
// left.
test.each([
  [commonTexts.minutes(0), '0 mins'],
  [commonTexts.minutes(1), '1 min'],
  [commonTexts.minutes(-1), '-1 mins'],
  [builderTexts.numMovements(0), 'No Movements'],
  [homeTexts.newMemberChallengeSubtitle(1, 3, 5), '3/5 workout days | 1 day left'],
])('plural chooses the text for a count: %j', (text, expected) => {
  expect(text).toBe(expected);
});

test.each([
  [browseTexts.armAngle('high'), 'High Angle'],
  [detailsTexts.repsPerSide('both'), 'Reps Per Side'],
  [browseTexts.bodyRegionsByTargetArea('activeRecovery'), ''],
  [settingsTexts.levelDescription('custom'), ''],
])('select returns the text for a choice, or the default: %j', (text, expected) => {
  expect(text).toBe(expected);
});
