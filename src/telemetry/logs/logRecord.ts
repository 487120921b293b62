/*
 * Turns one log line into a JSON string for the log files, with the local time and with message
 * and error text masked by `withoutSecrets`.
 */
import type { LogLine } from '../logger.ts';
import { withoutSecrets } from '../personalData.ts';

/** Formats the local time, as in "2024-03-05 07:08:09.123". */
function wallClock(moment: Date): string {
  // `toISOString` prints UTC, so the moment is shifted first: at UTC+2 the offset is -120, which
  // adds two hours.
  const local = new Date(moment.getTime() - moment.getTimezoneOffset() * 60_000);
  return local.toISOString().replace('T', ' ').replace('Z', '');
}

const textOf = (error: unknown): string =>
  error instanceof Error ? (error.stack ?? String(error)) : String(error);

/** Formats a line for the log files. */
export const formatLogRecord = ({ level, logger, message, error }: LogLine, at: Date): string =>
  JSON.stringify({
    date: wallClock(at),
    level,
    tag: logger,
    message: withoutSecrets(message),
    exception: error === undefined ? undefined : withoutSecrets(textOf(error)),
  });
