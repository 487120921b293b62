import { requestPermission } from '#design/layer/requestPermission.ts';
import { subscribeToPoses } from '#host/formCamera.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import { sleep } from '#host/timeouts.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { selectFromStore } from '#store/appStore.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';
import type { LumeroLinkStatus } from '../ConnectionStatusIcon.tsx';
import { findTrainer } from '../findTrainer.ts';
import { trainerLink } from '../linkState.ts';
import { connectToTrainer } from '../trainerLink.ts';

/** Time for which the page shows that the link works, in milliseconds. */
const SUCCESS_MS = 2_000;

interface Visit {
  /** Aborted when the member leaves the page. */
  readonly signal: AbortSignal;
  readonly show: (status: LumeroLinkStatus) => void;
  /** Closes the page. */
  readonly close: () => void;
}

const log = (what: string, value = ''): void => {
  const words = capitalizeWords(value.replace(/[A-Z]/g, ' $&'));
  sendRemoteLog(`[Lumero] ${what}(${words})`);
};

/** Finds the member's trainer and connects to it. */
export async function searchTrainer({ signal, show, close }: Visit): Promise<void> {
  const change = (status: LumeroLinkStatus): void => {
    if (signal.aborted) return;
    log('_changeConnectionStatus', status);
    show(status);
  };
  log('_connectToFirstAvailableWexal');
  change('searching');
  if (!(await requestPermission('nearbyDevices', signal))) return close();
  const trainer = await findTrainer(signal);
  if (signal.aborted) return;
  sendRemoteLog(`[Lumero] discovered Wexal ID = ${trainer?.deviceId ?? null}`);
  change(trainer ? 'connecting' : 'notFound');
  if (trainer && !(await connectToTrainer(trainer))) change('connectionFailure');
}

/** Shows the state of the link until the member leaves the page. */
export function followLink({ signal, show }: Visit): void {
  let last: Partial<ReturnType<typeof trainerLink.read>> = {};

  function follow(): void {
    const before = last;
    last = trainerLink.read();
    const { status, discovery } = last;
    if (discovery !== before.discovery) log('_onDiscoveryStateChanged', discovery!);
    if (status === before.status) return;
    log('_onServerConnectionStateChanged', status!);
    if (status === 'connecting' || status === 'connected') show(status);
    else if (before.status === 'connecting') show('connectionFailure');
  }
  const stop = trainerLink.subscribe(follow);
  // The phone detects poses only while there is a listener.
  const stopWatching = subscribeToPoses(() => {});
  signal.addEventListener('abort', () => {
    stop();
    stopWatching();
  });
  follow();
}

/**
 * Returns the page to open after a successful connection. Waits until the member has seen the
 * success. Returns undefined if the member doesn't allow the camera.
 */
export async function pageAfterLink(
  signal: AbortSignal,
): Promise<'cvInstructionsAndPermission' | 'cvCamera' | undefined> {
  log('_onConnected');
  lightImpactHaptic();
  await sleep(SUCCESS_MS, signal);
  if (signal.aborted) return undefined;
  const hasConnectedBefore = selectFromStore(
    ({ userSettings }) => userSettings?.hasConnectedVisionCamera ?? false,
  );
  sendRemoteLog(`[Lumero] hasConnectedVisionCamera = ${hasConnectedBefore}`);
  if (!hasConnectedBefore) return 'cvInstructionsAndPermission';
  const isAllowed = await requestPermission('camera', signal);
  if (signal.aborted) return undefined;
  sendRemoteLog(`[Lumero] hasPermissions = ${isAllowed}`);
  return isAllowed ? 'cvCamera' : undefined;
}
