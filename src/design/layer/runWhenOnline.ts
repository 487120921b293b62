import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import type { withProgress } from './showAppModal.tsx';
import { showAppModal, tell, withProgressOrBack } from './showAppModal.tsx';

/** For a tap that needs the network: runs the action, or says why it can't. */
export function runWhenOnline(action: () => void): void {
  if (hasNetworkConnection()) return action();
  void showAppModal({
    title: commonTexts.noInternetConnection,
    message: commonTexts.noInternetConnectionMessage,
    buttons: [{ label: commonTexts.gotIt }],
  });
}

/**
 * The same for a task that the member waits for, or from which they go back: then, as without a
 * connection, it gives nothing. `withProgress` keeps them where the task must not be begun twice.
 */
export async function runWithProgressWhenOnline<Result>(
  task: () => Promise<Result>,
  wait: typeof withProgress | typeof withProgressOrBack = withProgressOrBack,
): Promise<Result | undefined> {
  if (hasNetworkConnection()) return wait(task);
  return tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
}
