/*
 * Checks the referral page against a server that first refuses the link, then a lost connection, a
 * refusing clipboard and finally success. A second test covers double taps for both pages that
 * share a link.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

test('ReferralScreen copies the link only when it has loaded, and lists the referred friends', async () => {
  const app = await renderScreen(
    'referral',
    {},
    {
      as: 'active-member',
      // This reply is used up while the page opens. The one set before the first tap makes the
      // repeated request fail as well, and later requests get the normal answer.
      prepare: (server) =>
        server.reply(endpoints.friendbuyReferral, { body: { error: 'No campaign' } }),
    },
  );
  const copied = vi.spyOn(navigator.clipboard, 'writeText');
  await app.see('Refer a friend. Get one free month on Wexal!');
  app.server.reply(endpoints.friendbuyReferral, { body: { error: 'No campaign' } });
  await app.tap('Copy Link');
  await app.see('Could not generate referral link. Please try again.');
  await app.tap('OK');
  expect(copied).not.toHaveBeenCalled();

  app.setOnline(false);
  await app.tap('Copy Link');
  await app.see('Please connect to the Internet to refer a friend to Wexal.');
  await app.tap('OK');
  app.setOnline(true);

  copied.mockRejectedValueOnce(new DOMException('Refused', 'NotAllowedError'));
  await app.tap('Copy Link');
  await app.see('Something went wrong. Please try again.');
  await app.dontSee('Link copied!');

  await app.tap('Copy Link');
  await app.see('Link copied!');
  // The refused attempt was recorded too, so only the last call is compared.
  expect(copied.mock.lastCall).toEqual([expect.stringContaining('/refer/active-member')]);

  await app.tap('YOUR REFERRALS (3)');
  await app.see('casey@example.test');
});

test.each(['referral', 'referWexalDemo'] as const)(
  '%s opens the share sheet only once when the member taps twice',
  async (name) => {
    const app = await renderScreen(name, {}, { as: 'active-member' });
    // The promise never settles, so the first share sheet is still open when the second click
    // arrives.
    const share = vi.fn<() => Promise<void>>(() => new Promise(() => {}));
    Object.assign(navigator, { share });
    // The property was added to the shared navigator object and would otherwise leak into later
    // tests.
    onTestFinished(() => void Reflect.deleteProperty(navigator, 'share'));
    await app.user.dblClick(await app.control('Share Link'));
    await expect.poll(() => share.mock.calls.length).toBe(1);
  },
);
