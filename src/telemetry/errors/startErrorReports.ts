import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { now } from '#models/kernel/dateTime.ts';
import { logAnalyticsEvent } from '../analytics.ts';
import { breadcrumbs, caughtErrors, errorScope } from '../errorReports.ts';
import type { ErrorReportService } from '../outside/services.ts';
import { withoutSecrets } from '../personalData.ts';
import type { RemoteLogLine } from '../remoteLog.ts';
import { remoteLogLines } from '../remoteLog.ts';
import { spans } from '../spans.ts';

/**
 * Network and disk errors, which aren't reported because we can't fix them. An error matches if it
 * contains all strings of a row.
 */
const UNREPORTED = [
  ['PathNotFoundException', 'libCachedImageData'],
  ['_Image.toByteData'],
  ['UnknownHostException'],
  ['NSURLErrorDomain'],
  ['Serialized state exceeds maximum allowed size'],
  ['network connection was lost'],
  ['request timed out'],
  ['No space left on device'],
];

const isReported = (error: string): boolean =>
  !UNREPORTED.some((words) => words.every((word) => error.includes(word)));

/** Fraction of the measured durations that is sent. */
const SHARE_OF_SPANS = 0.002;

const { version, buildNumber } = appBuildInfo;

/** Adds data about the device to a log line. The line's own attributes take precedence. */
function withDevice({ message, level, attributes }: RemoteLogLine): RemoteLogLine {
  const { model, deviceId, osName, osVersion } = deviceIdentity();
  const { user } = errorScope();
  const own = Object.entries(attributes).map(([name, value]) => [
    name,
    typeof value === 'string' ? withoutSecrets(value) : value,
  ]);
  return {
    message: withoutSecrets(message),
    level,
    attributes: {
      ...(user && { userId: user.id }),
      device: model,
      deviceId,
      os: osName,
      osVersion,
      platform: 'mobile',
      versionName: version,
      versionCode: String(buildNumber),
      buildNumber,
      timestamp: Date.now(),
      ...Object.fromEntries(own),
    },
  };
}

/**
 * Sends all errors and log lines to the service, including the buffered ones, and a sample of the
 * measured durations.
 */
export function startErrorReports(service: ErrorReportService, environment: () => string): void {
  caughtErrors.open(({ error: caught, level }) => {
    console.error('Caught error:', caught);
    const error = String(caught);
    const stack = caught instanceof Error ? caught.stack : undefined;
    const { tags, user } = errorScope();
    if (isReported(error))
      service.capture({
        level,
        environment: environment(),
        release: `mobile@${version}+${buildNumber}`,
        error: withoutSecrets(error),
        stack: stack && withoutSecrets(stack),
        tags,
        userId: user?.id,
        breadcrumbs: breadcrumbs(),
      });
    if (stack?.includes('FATAL EXCEPTION'))
      logAnalyticsEvent('applicationCrashed', { ApplicationCrashTimestamp: String(now()) });
  });
  remoteLogLines.open((line) => service.log(withDevice(line)));
  spans.open((span) => {
    if (Math.random() < SHARE_OF_SPANS) service.trace(span);
  });
}
