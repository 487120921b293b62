import { text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, optional, record } from '../kernel/record.ts';
import { randomUuid } from '../kernel/uuid.ts';
import { UserInfo } from './userInfo.ts';

const secureStorageFields = {
  token: optional(text),
  deviceToken: optional(text),
  refreshToken: optional(text),
  auth0Domain: optional(text),
  userInfo: optional(UserInfo),
  launchDarklyUniqueId: initially(text, randomUuid),
  oneSignalUniqueId: optional(text),
  /** By which Facebook knows the member. It goes to nobody else. */
  facebookToken: optional(text),
};
export interface SecureStorage extends Shape<typeof secureStorageFields> {}
const secureStorage = record<SecureStorage, 'launchDarklyUniqueId'>(
  'SecureStorage',
  secureStorageFields,
);

const presence = (secret: string | undefined): string => (secret === undefined ? 'x' : '✔');

export const SecureStorage: typeof secureStorage = {
  ...secureStorage,
  /** Says which tokens there are, never what they are. */
  text: ({ token, refreshToken, userInfo }, indent) =>
    `SecureStorage: {token: ${presence(token)}, refreshToken: ${presence(refreshToken)}, ` +
    `userInfo: ${userInfo ? UserInfo.text(userInfo, indent) : 'null'} }`,
};
