/*
 * Drives the whole screen as a member would, against the requests and store that `renderScreen`
 * sets up. Pages advance by an `animationEnd` event or a key press, so no test has to wait for a
 * page's real time. The tests cover moving between pages, pausing, a year without workouts, slow
 * data, a cancelled save and the dates that are requested.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as views from '#design/images/renderToImage.ts';
import * as sharing from '#host/sharing.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/** Ends the time of the current page. */
const passTime = () =>
  fireEvent.animationEnd(document.querySelector('[aria-label^="Year In Review"]:not([inert]) i')!);

const press = (key: string) => fireEvent.keyDown(document.body, { key });

test('YearInReviewScreen changes pages after some time or by arrow keys, and stays on the last one', async () => {
  const seen: unknown[] = [];
  // Listens before the screen renders, so that the view of the introduction is recorded too.
  trackedEvents.open(({ event, properties }) => {
    if (event === 'screenViewed') seen.push(properties?.['screenTitle']);
  });
  const app = await renderScreen('yearInReview', {}, { as: 'active-member' });
  await app.see('Year in review');
  passTime();
  await app.see('You lifted over');
  press('ArrowLeft');
  await app.see('Year in review');
  expect(seen.slice(-3)).toEqual([
    'Year In Review Introduction',
    'Year In Review Volume',
    'Year In Review Introduction',
  ]);
  for (let page = 0; page < 12; page++) press('ArrowRight');
  await app.see('Save all images');
  // When its time is over, the last page neither closes the story nor starts it again.
  passTime();
  await app.see('Save all images');
  await app.dontSee('Share');
});

test('YearInReviewScreen can be paused, and its pages changed with buttons', async () => {
  const app = await renderScreen('yearInReview', {}, { as: 'active-member' });
  await app.see('Year in review');
  await app.tap('Pause');
  await app.tap('Next');
  await app.see('You lifted over');
  await expect.poll(() => screen.getByRole('status').textContent).toMatch(/lifted over/);
  // The button still says Play, so going to the next page did not end the pause.
  await app.control('Play');
});

test('YearInReviewScreen shows only the first and the last page for a year without workouts', async () => {
  const app = await renderScreen('yearInReview', {}, { as: 'new-member' });
  await app.see('Year in review');
  passTime();
  await app.see('Save all images');
});

test.each([
  ['after the time of the page', passTime],
  ['after an arrow key', () => press('ArrowRight')],
])(
  'YearInReviewScreen waits for the data before it opens the last page: %s',
  async (_who, proceed) => {
    // Until the slow response arrives, only the first and the last page are known. Without the
    // wait, the story would jump straight to the end.
    const app = await renderScreen(
      'yearInReview',
      {},
      { as: 'active-member', prepare: (server) => server.slow(endpoints.yearInReview, 300) },
    );
    await app.see('Year in review');
    proceed();
    await app.see('You lifted over');
  },
);

test('YearInReviewScreen saves all images if the member cancels and starts again', async () => {
  let finish = (_picture: Blob) => {};
  const drawing = new Promise<Blob>((resolve) => (finish = resolve));
  vi.spyOn(views, 'renderToImage').mockReturnValue(drawing);
  vi.spyOn(sharing, 'savePicture').mockResolvedValue();
  const app = await renderScreen('yearInReview', {}, { as: 'new-member' });
  await app.see('Year in review');
  passTime();
  await app.tap('Save all images');
  // Waits until drawing has begun, so that going back cancels a save whose images are still
  // pending.
  await expect.poll(() => views.renderToImage).toHaveBeenCalled();
  app.back();
  await app.tap('Save all images');
  // Completes the one shared drawing, which the second save must have picked up.
  finish(new Blob());
  await app.see('All images saved');
});

// The January and February dates ask for the previous year, 1 March for the current one. 2028 is a
// leap year, hence 366.
test.each([
  ['2027-02-10', '2026-12-31', '365'],
  ['2029-01-31', '2028-12-31', '366'],
  ['2029-03-01', '2029-12-31', '365'],
])(
  'loadYearInReview on %s requests the days up to %s, with the limit %s',
  async (today, endDate, limit) => {
    // Fakes only `Date`. The timers stay real, because polling depends on them.
    vi.useFakeTimers({ now: new Date(`${today}T12:00`), toFake: ['Date'] });
    const app = await renderScreen('yearInReview', {}, { as: 'new-member' });
    const asked = () => app.server.requests(endpoints.strengthScoreHistory).at(-1)?.query ?? [];
    await expect
      .poll(() => Object.fromEntries(asked()))
      .toEqual({ endDate, limit, isYearInReview: 'true' });
    vi.useRealTimers();
  },
);
