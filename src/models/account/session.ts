/*
 * Describes the stored session: tokens, the signed-in member and ids for other services. The
 * record is first built under a private name and then spread into the exported SecureStorage with
 * its text function replaced, so the other functions stay as record made them.
 */
import { text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault } from '../kernel/record.ts';
import { randomUuid } from '../kernel/uuid.ts';
import { UserInfo } from './userInfo.ts';

/**
 * The default of launchDarklyUniqueId is the function randomUuid itself, not its result. That way
 * each record without an id gets its own, whereas a call here would give all of them the same one.
 */
const secureStorageFields = {
  token: optional(text),
  deviceToken: optional(text),
  refreshToken: optional(text),
  auth0Domain: optional(text),
  userInfo: optional(UserInfo),
  launchDarklyUniqueId: withDefault(text, randomUuid),
  oneSignalUniqueId: optional(text),
  /** Access token for Facebook. It must never be sent to other services. */
  facebookToken: optional(text),
};
export interface SecureStorage extends Shape<typeof secureStorageFields> {}
const secureStorage = record<SecureStorage, 'launchDarklyUniqueId'>(
  'SecureStorage',
  secureStorageFields,
);

/**
 * Only undefined counts as missing, so an empty string still shows as ✔.
 */
const presence = (secret: string | undefined): string => (secret === undefined ? 'x' : '✔');

/**
 * The text names its fields one by one, so the others, such as facebookToken, don't appear at all.
 * The spread must come first, or it would put the original text function back.
 */
export const SecureStorage: typeof secureStorage = {
  ...secureStorage,
  /** Shows which tokens exist, but not their values. */
  text: ({ token, refreshToken, userInfo }, indent) =>
    `SecureStorage: {token: ${presence(token)}, refreshToken: ${presence(refreshToken)}, ` +
    `userInfo: ${userInfo ? UserInfo.text(userInfo, indent) : 'null'} }`,
};
