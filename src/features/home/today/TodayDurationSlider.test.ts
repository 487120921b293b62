/*
 * Opens the home screen with a test server and moves the duration slider, to check what it shows
 * after refused saves and after a change on another page.
 */
import { act, fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { programsTexts } from '#l10n/programs.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

async function openHome() {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  const choose = async (minutes: 30 | 45, then: string) => {
    // The control's value is the position of a stop and not its minutes, so 30 becomes 1 and 45
    // becomes 2.
    const value = [15, 30, 45].indexOf(minutes);
    fireEvent.change(await app.control('Duration'), { target: { value } });
    await app.see(then);
  };
  // Waits for the initial duration, which the tests take as the saved one.
  await app.see('Duration: 30 Min');
  return { app, choose };
}

test('TodayDurationSlider returns to the last saved duration when a save fails', async () => {
  const { app, choose } = await openHome();
  const refuse = () => app.server.fail(endpoints.adjustmentSettings, 400, 1, 'put');
  refuse();
  // One refusal is set up, so this save fails and the same choice succeeds the second time.
  await choose(45, programsTexts.failedToUpdate);
  await app.see('Duration: 30 Min');
  await choose(45, programsTexts.workoutDurationUpdated);
  await app.see('Duration: 45 Min');
  refuse();
  await choose(30, programsTexts.failedToUpdate);
  // The fallback is the 45 that was saved above, not the 30 from the start.
  await app.see('Duration: 45 Min');
});

test('TodayDurationSlider and the page of the workout show the same duration after a change on either', async () => {
  const { app, choose } = await openHome();
  const slider = await app.control('Duration');
  app.server.fail(endpoints.todayTile, 500, Infinity); // only the reload fails, not the save
  await choose(45, programsTexts.workoutDurationUpdated);
  // The element must stay while the member drags it.
  expect(await app.control('Duration')).toBe(slider);
  await app.tap('Three Strong Weeks');
  await app.seePage('detailsWorkouts');
  await app.see(/^45 Min/);
  await choose(30, programsTexts.workoutDurationUpdated);
  act(app.back);
  // The reload of the tile still fails, so the 30 must come from the change on the other page.
  await app.see('Duration: 30 Min');
});
