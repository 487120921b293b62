import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { appBuildInfo } from '#host/device.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { waitAtMost } from '#host/timeouts.ts';
import { MinimumVersion } from '#models/account/app.ts';
import { DeserializationFailure } from '#models/kernel/failures.ts';
import type { Json } from '#models/kernel/json.ts';
import { reportCaughtError, SessionEndedError } from '#telemetry/errorReports.ts';
import { textOfFlag } from '#telemetry/featureFlags.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { UpdateNeed } from './showUpdateScreen.tsx';
import { closeUpdateScreen, showUpdateScreen, updateScreenClosed } from './showUpdateScreen.tsx';
import { compareVersions, parseVersion } from './version.ts';

const log = namedLogger('checkMinimumSupportedVersion');
const MAX_WAIT_MS = 5_000;

/**
 * The lowest version that the server supports. Allows all versions until the server has responded.
 */
let minimum = MinimumVersion.make({ major: 0, minor: 0, patch: 0 });

/**
 * Updates the lowest supported version. Keeps the old one if the response is invalid, for example
 * during maintenance.
 */
function learnMinimum(body: Json): void {
  try {
    minimum = MinimumVersion.read(body);
  } catch (error) {
    if (!(error instanceof DeserializationFailure)) throw error;
  }
}

async function neededUpdate(withAdvice: boolean): Promise<UpdateNeed | undefined> {
  const { version } = appBuildInfo;
  const installed = parseVersion(version);
  if (!installed) return 'required';
  const response = await apiRequest(endpoints.minimumSupportedVersion);
  learnMinimum(response.body);
  const { major, minor, patch } = minimum;
  const required = { numbers: [major, minor, patch], preRelease: [], build: [] };
  if (compareVersions(installed, required) < 0) return 'required';
  if (!withAdvice) return undefined;

  const advice = await textOfFlag('mobile_soft_version_requirement');
  const advised = parseVersion(advice);
  if (!advised) log.debug('soft version cannot be parsed, may be disabled');
  if (!advised || compareVersions(installed, advised) >= 0) return undefined;
  log.debug(`${version} < ${advice} soft force update`);
  return 'recommended';
}

let finishFirstCheck: () => void;
const firstCheck = new Promise<void>((resolve) => (finishFirstCheck = resolve));

async function checkMinimumSupportedVersion(withAdvice: boolean): Promise<void> {
  const need = await neededUpdate(withAdvice);
  if (need) showUpdateScreen(need);
  else closeUpdateScreen();
  finishFirstCheck();
}

/**
 * Checks the installed version at the start of the app, and whenever the member returns to it.
 * Recommended updates are only shown at the start.
 */
export function checkVersionOnResume(): void {
  const check = (withAdvice: boolean): void =>
    void checkMinimumSupportedVersion(withAdvice).catch((error: unknown) => {
      if (error instanceof SessionEndedError) check(withAdvice); // after a log-out, check the version for the next member
      else reportCaughtError(error);
    });
  check(true);
  subscribeToAppLifecycle((state) => {
    if (state === 'resumed') check(false);
  });
}

/**
 * Waits until the version was checked and the update screen is closed, before other content is
 * shown. Waits at most five seconds for the check.
 */
export async function waitForVersionCheck(): Promise<void> {
  await waitAtMost(MAX_WAIT_MS, firstCheck);
  await updateScreenClosed();
}
