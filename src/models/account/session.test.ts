import { expect, test } from 'vitest';
import { SecureStorage } from './session.ts';

test('the session’s text says which tokens there are, never what they are', () => {
  const secrets = { token: 'secret-1', deviceToken: 'secret-2', auth0Domain: 'secret-3' };
  const session = SecureStorage.make({ ...secrets, userInfo: undefined });
  expect(SecureStorage.text(session)).toBe(
    'SecureStorage: {token: ✔, refreshToken: x, userInfo: null }',
  );
});

test('each device gets a random key, and keeps it', () => {
  const [one, other] = [SecureStorage.make({}), SecureStorage.read({})];
  expect(one.launchDarklyUniqueId).toMatch(
    /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/,
  );
  expect(other.launchDarklyUniqueId).not.toBe(one.launchDarklyUniqueId);
  expect(SecureStorage.read(SecureStorage.write(one))).toEqual(one);
});
