import type { PrimaryDeviceType, UserInfo } from '#models/account/userInfo.ts';

export const primaryDeviceNames: Readonly<Record<PrimaryDeviceType, string>> = {
  mk1: 'Wexal 1',
  mk2: 'Wexal 2',
  unknown: '',
};

/** Accounts from before there was a second one say nothing. */
export const primaryDeviceOf = (member: UserInfo | undefined): PrimaryDeviceType =>
  member?.primaryDeviceType ?? 'mk1';
