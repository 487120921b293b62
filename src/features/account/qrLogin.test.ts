/*
 * Covers how a code is taken from scanned or pasted text, and the whole path of typing a code in
 * the app when the camera is refused. The second part goes through the real screens and checks
 * both the message and the code that reached the server.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { appLinkUrl } from '#api/hosts.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { parseQrLoginCode } from './qrLogin.tsx';

// Links of the app must match the whole path, so an extra segment or a broken escape such as '%'
// gives no code. A link to another host counts just as text, and so yields a code only through its
// single '='.
test.each([
  { text: 'token=abc', code: 'abc' },
  { text: 'a=b=c', code: undefined },
  { text: 'abc', code: undefined },
  { text: appLinkUrl('/sign-in/abc'), code: 'abc' },
  { text: appLinkUrl('/sign-in/abc/def'), code: undefined },
  { text: appLinkUrl('/sign-in/%'), code: undefined },
  { text: 'https://elsewhere.test/sign-in/abc', code: undefined },
  { text: 'https://elsewhere.test/login?code=abc', code: 'abc' },
])('parseQrLoginCode($text) is $code', ({ text, code }) =>
  expect(parseQrLoginCode(text)).toBe(code),
);

test.each([
  { typed: 'abc', sent: 'abc', message: 'Successfully logged in' },
  { typed: 'expired', sent: 'expired', message: 'Failed to log in. Please try again.' },
])(
  'startQrLogin accepts a typed code without a camera: $typed',
  async ({ typed, sent, message }) => {
    // Without camera permission `startQrLogin` offers the choice that contains 'Enter Code',
    // instead of opening the camera at once.
    const refused = { state: 'denied' } as PermissionStatus;
    vi.spyOn(navigator.permissions, 'query').mockResolvedValue(refused);
    const app = await renderScreen('app', {}, { as: 'active-member' });
    await app.tap('Settings');
    await app.tap('Login');
    await app.tap('Enter Code');
    await app.fill('Code', typed);
    await app.tap('Log In');
    await app.see(message);
    expect(app.server.requests(endpoints.qrAuthenticate)[0]!.query.get('code')).toBe(sent);
  },
);
