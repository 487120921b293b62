import { appBuildInfo, deviceIdentity } from '#host/device.ts';
import { now } from '#models/kernel/dateTime.ts';
import { logAnalyticsEvent } from '../analytics.ts';
import { breadcrumbs, caughtErrors, errorScope } from '../errorReports.ts';
import type { ErrorReportService } from '../outside/services.ts';
import { withoutSecrets } from '../personalData.ts';
import type { RemoteLogLine } from '../remoteLog.ts';
import { remoteLogLines } from '../remoteLog.ts';
import { spans } from '../spans.ts';

/** Failures of the network and of full disks, each by the words that give it away: nobody can mend them. */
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

/** So many are enough to know how fast the app is. */
const SHARE_OF_SPANS = 0.002;

const { version, buildNumber } = appBuildInfo;

/** What every line says of its device; the caller's own words win. */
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

/** Hands on the failures and log lines that have waited, and every later one, and a few measured times. */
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
