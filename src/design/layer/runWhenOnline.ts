import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import type { withProgressOrBack } from './showAppModal.tsx';
import { showAppModal, tell, withProgress } from './showAppModal.tsx';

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
 * The same for a task that the member waits for, or from which they may go back. It gives nothing
 * without a connection.
 */
export async function runWithProgressWhenOnline<Result>(
  task: () => Promise<Result>,
  wait: typeof withProgress | typeof withProgressOrBack = withProgress,
): Promise<Result | undefined> {
  if (hasNetworkConnection()) return wait(task);
  return tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
}
