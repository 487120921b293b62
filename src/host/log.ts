import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/log');

/** The shell's own log costs time: it is kept only while somebody looks for a fault. */
export const setNativeLoggingEnabled = (enabled: boolean) =>
  channel.call('setLoggingEnabled', { enabled });

/** Where the shell has put an archive of its logs; nothing if there are none. */
export const collectHostLogs = () => channel.call<string | null | undefined>('collectLogs');

export const deleteHostLogs = () => channel.call('deleteLogs');
