import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { showAppModal } from './showAppModal.tsx';

/** For a tap that needs the network: runs the action, or says why it can't. */
export function runWhenOnline(action: () => void): void {
  if (hasNetworkConnection()) return action();
  void showAppModal({
    title: commonTexts.noInternetConnection,
    message: commonTexts.noInternetConnectionMessage,
    buttons: [{ label: commonTexts.gotIt }],
  });
}
