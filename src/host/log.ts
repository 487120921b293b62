import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/log');

/**
 * Starts or stops the native shell's log. It costs performance, so it is off unless a fault is
 * investigated.
 */
export const setNativeLoggingEnabled = (enabled: boolean) =>
  channel.call('setLoggingEnabled', { enabled });

/**
 * Returns the path of an archive with the native shell's logs. Null or undefined if there are none.
 */
export const collectHostLogs = () => channel.call<string | null | undefined>('collectLogs');

export const deleteHostLogs = () => channel.call('deleteLogs');
