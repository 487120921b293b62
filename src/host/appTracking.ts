import { hostChannel, unavailable } from './channel.ts';

/** The phone's permission to track the member across apps. Always `notSupported` in a browser. */
export type AppTracking = 'authorized' | 'denied' | 'notDetermined' | 'notSupported';

const channel = hostChannel('com.wexal.mobile/app_tracking');

async function callPhone(method: 'status' | 'request'): Promise<AppTracking> {
  const status = await channel.call<AppTracking>(method);
  return status === unavailable ? 'notSupported' : status;
}

export const appTracking = (): Promise<AppTracking> => callPhone('status');

/** Requests the permission. The phone only asks members who haven't decided yet. */
export const requestAppTracking = (): Promise<AppTracking> => callPhone('request');
