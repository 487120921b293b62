import type { PrimaryDeviceType, UserInfo } from '#models/account/userInfo.ts';

export const primaryDeviceNames: Readonly<Record<PrimaryDeviceType, string>> = {
  mk1: 'Wexal 1',
  mk2: 'Wexal 2',
  unknown: '',
};

/**
 * Returns the model of the member's trainer. Accounts that are older than the second model have no
 * value.
 */
export const primaryDeviceOf = (member: UserInfo | undefined): PrimaryDeviceType =>
  member?.primaryDeviceType ?? 'mk1';
