import { showAppModal } from '#design/layer/showAppModal.tsx';
import { subscribeToConnectivity } from '#host/connectivity.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { WorkoutSession } from './WorkoutSession.ts';

/**
 * Ends the workout when the member wants to leave. If it is long enough to save, the member can
 * save it, discard it or resume.
 */
export async function confirmEndWorkout(session: WorkoutSession): Promise<void> {
  if (!session.isWorthSaving()) return session.end('exited', false);
  await showAppModal(
    {
      title: playerTexts.endWorkoutDialogTitle,
      buttons: [
        { label: playerTexts.yes, action: () => session.end('exited', true) },
        { label: playerTexts.no, action: () => session.end('exited', false) },
        { label: playerTexts.resume },
      ],
    },
    session.ended,
  );
}

/**
 * Offers a retry after a failed upload. Returns true if the member retries or the connection
 * returns.
 */
export async function showServerUnreachableDialog(): Promise<boolean> {
  const online = new AbortController();
  const stop = subscribeToConnectivity((isOnline) => {
    if (isOnline) online.abort();
  });
  const wantsRetry = await showAppModal<boolean>(
    {
      title: accountTexts.cannotReachTheServer,
      message: playerTexts.yourWorkoutWillBeSaved,
      barrierDismissible: false,
      buttons: [
        { label: commonTexts.retry, action: () => true },
        { label: commonTexts.exit, action: () => false },
      ],
    },
    online.signal,
  );
  stop();
  return wantsRetry ?? online.signal.aborted;
}
