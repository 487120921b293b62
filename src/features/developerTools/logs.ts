/*
 * Shares and deletes logs for the developer tools. The app's own logs are joined into one file,
 * and a failure there goes on to the caller. The functions for host logs catch their errors
 * instead, report them and show a snack bar, so their callers have nothing to handle. Where the
 * host answers `unavailable`, the member sees a message and no error is reported.
 */
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { unavailable } from '#host/channel.ts';
import { collectHostLogs, deleteHostLogs } from '#host/log.ts';
import { shareFiles, shareHostFile } from '#host/sharing.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { joinLogFiles } from '#telemetry/logs/logFiles.ts';

const NO_SHELL = 'Only the phone app has these logs';

/** Shares the log files of the app. */
export async function shareLogs(): Promise<void> {
  const content = await joinLogFiles();
  await shareFiles([{ name: content.name, title: 'Logs', content }]);
}

/** Shares the log files that the native shell wrote during workouts. */
export async function shareHostLogs(): Promise<void> {
  try {
    const fileName = await collectHostLogs();
    if (fileName === unavailable) return showAppSnackBar(NO_SHELL);
    // Without a file name there is nothing to share, and the function ends silently.
    if (!fileName) return;
    const title = 'Share logs of your workout';
    await shareHostFile({ title, fileName, mimeType: 'application/zip' });
  } catch (error) {
    reportCaughtError(error);
    showAppSnackBar('Failed to collect or share logs');
  }
}

export async function clearHostLogs(): Promise<void> {
  try {
    const result = await deleteHostLogs();
    showAppSnackBar(result === unavailable ? NO_SHELL : 'Logs deleted');
  } catch (error) {
    reportCaughtError(error);
    showAppSnackBar('Failed to delete logs');
  }
}
