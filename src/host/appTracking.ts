import { hostChannel, unavailable } from './channel.ts';

/** Whether the phone lets other companies recognise the member; a browser has no such question. */
export type AppTracking = 'authorized' | 'denied' | 'notDetermined' | 'notSupported';

const channel = hostChannel('com.wexal.mobile/app_tracking');

async function ask(method: 'status' | 'request'): Promise<AppTracking> {
  const told = await channel.call<AppTracking>(method);
  return told === unavailable ? 'notSupported' : told;
}

export const appTracking = (): Promise<AppTracking> => ask('status');

/** Asks the member, if the phone doesn't know their answer yet. */
export const requestAppTracking = (): Promise<AppTracking> => ask('request');
