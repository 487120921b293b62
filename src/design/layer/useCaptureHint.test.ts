/*
 * Plays a screenshot through a mocked phone host, and checks on the real leaderboard page that the
 * hint appears until the share button has been used.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { createMockHost } from '../../../mock-server/phone/mockHost.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('a screenshot opens a tooltip for the share button, until the member has used the button', async () => {
  let takePicture = () => {};
  const phone = createMockHost([
    {
      name: 'com.wexal.mobile/screen_capture',
      methods: {},
      subscribe: (listener) => {
        takePicture = () => act(() => listener(undefined));
        // After the hook unsubscribes, a screenshot reaches nobody, as it would on a phone.
        return () => (takePicture = () => {});
      },
    },
  ]);
  vi.stubGlobal('wexalHost', phone);
  const app = await renderScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('Share');
  takePicture();
  await app.user.click(await app.see('More Sharing Options'));
  await app.dontSee('More Sharing Options');
  await app.tap('Share');
  await app.seePage('mediaShare');
  app.back();
  // Waits until the leaderboard is back, otherwise the missing tooltip would prove nothing.
  await app.control('Filter');
  takePicture();
  expect(document.body).not.toHaveTextContent('More Sharing Options');
});
