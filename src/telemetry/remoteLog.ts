import { createBufferedChannel } from '#models/kernel/bufferedChannel.ts';

type RemoteLogLevel = 'trace' | 'debug' | 'info' | 'warn' | 'error' | 'fatal';

type Attributes = Readonly<Record<string, string | number | boolean>>;

export interface RemoteLogLine {
  readonly message: string;
  readonly level: RemoteLogLevel;
  readonly attributes: Attributes;
}

export const remoteLogLines = createBufferedChannel<RemoteLogLine>();

/**
 * Adds a line to the remote log, which shows how a feature works on members' phones:
 * `sendRemoteLog('[HealthKit] weightSync - success')`.
 */
export const sendRemoteLog = (
  message: string,
  attributes: Attributes = {},
  level: RemoteLogLevel = 'info',
): void => remoteLogLines.put({ message, level, attributes });
