/*
 * Checks that filters take effect only when the member confirms them.
 */
import { test } from 'vitest';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('MovementPickerScreen keeps the filters when the member closes the filter page without a button', async () => {
  const given = { blockNumber: 1, numSets: 3 };
  const app = await renderScreen('movementPicker', given, { as: 'active-member' });
  await app.see('Goblet Squat');
  await app.tap('Filter');
  await app.seePage('filterMovements');
  await app.tap('Body Region');
  await app.tap('Upper Body');
  await app.tap('Show Results');
  await app.seePage('movementPicker');
  // The upper body filter hides this movement, which makes it a marker for whether the filter
  // applies.
  await app.dontSee('Goblet Squat');
  await app.tap('Filter');
  await app.tap('Clear');
  // Goes back without Show Results, so the cleared filters must be dropped.
  app.back();
  await app.seePage('movementPicker');
  await app.dontSee('Goblet Squat');
});
