/*
 * Drives the mediaShare page through the rendered app, from the Share button to the outcome that
 * the member sees. The content travels as the extra of the route, so each test decides whether a
 * card brings its own picture or needs one rendered. Downloads are observed through a replaced
 * anchor click, and the camera permission through a replaced permission request.
 */
import { expect, test, vi } from 'vitest';
import * as pictures from '#design/images/renderToImage.ts';
import * as permissions from '#host/permissions.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goBack } from '#navigation/navigator.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

const png = (content: string) => new Blob([content], { type: 'image/png' });

test('MediaShareScreen shares the visible card with its file name and logs its properties', async () => {
  const saved = vi.fn<(name: string) => void>();
  // The replacement is a plain function and not an arrow, because it reads the file name from the
  // clicked anchor through this.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function save(
    this: HTMLAnchorElement,
  ) {
    saved(this.download);
  });
  const events: unknown[] = [];
  trackedEvents.open(({ event, properties }) => {
    if (event === 'contentShared') events.push(properties);
  });
  const extra = {
    cards: ['One', 'Two'].map((content) => ({ content, picture: png(content) })),
    initialIndex: 1,
    layoutName: 'Workout Summary',
    sharedProperties: { sharedItem: 'Workout Summary' },
    // Indexes start at 0, so initialIndex 1 makes card Two visible and the expected name is
    // wexal_1.png.
    fileNameFor: (index: number) => `wexal_${index}.png`,
  };
  const app = await renderScreen('mediaShare', { extra }, { as: 'active-member' });
  await app.tap('Share');
  await app.tap('Save Image');
  await app.see('Image saved');
  expect(saved.mock.calls).toEqual([['wexal_1.png']]);
  const shared = { sharedLayout: 'Workout Summary', sharedItem: 'Workout Summary' };
  expect(events).toEqual([{ ...shared, shareType: 'saved' }]);
});

test('MediaShareScreen creates the image again after a failure', async () => {
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  // Only the first rendering fails. The second round of the loop can succeed only if the page asks
  // for a new picture instead of reusing the rejected promise.
  vi.spyOn(pictures, 'renderToImage')
    .mockRejectedValueOnce(new Error('No font'))
    .mockResolvedValue(png('One'));
  const extra = { cards: [{ content: 'One' }] };
  const app = await renderScreen('mediaShare', { extra }, { as: 'active-member' });
  for (const outcome of ['Image save error occurred. Please try again.', 'Image saved']) {
    await app.tap('Share');
    await app.tap('Save Image');
    await app.see(outcome);
  }
});

test('MediaShareScreen closes after a reload, because its content is lost', async () => {
  const app = await renderScreen('mediaShare', {}, { as: 'active-member' });
  await app.seePage('notFound');
  expect(currentStack().pages).toHaveLength(1);
});

test('MediaShareScreen does not open the camera if the member leaves before the permission is granted', async () => {
  let allow: (status: 'granted') => void = () => {};
  // The promise executor runs at once, so allow is already the real resolver when the page asks
  // for the permission.
  const answer = new Promise<'granted'>((resolve) => (allow = resolve));
  vi.spyOn(permissions, 'requestPermissionStatus').mockReturnValue(answer);
  const achievement = UserAchievement.make({ achievementId: 'first', name: 'One' });
  const extra = { cards: [{ content: 'One', picture: png('One'), achievement }] };
  const app = await renderScreen('mediaShare', { extra }, { as: 'active-member' });
  await app.tap('Personalize');
  goBack();
  await app.seePage('notFound');
  allow('granted');
  // A timer runs after the pending promise callbacks, so a page opened by the late answer would
  // already be counted below.
  await new Promise((resolve) => setTimeout(resolve));
  expect(currentStack().pages).toHaveLength(1);
});
