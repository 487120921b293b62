import type { PrimaryDeviceType, UserInfo } from '#models/account/userInfo.ts';

/**
 * Returns the model of the member's trainer. Accounts that are older than the second model have no
 * value.
 */
export const primaryDeviceOf = (member: UserInfo | undefined): PrimaryDeviceType =>
  member?.primaryDeviceType ?? 'mk1';
