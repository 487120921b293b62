import { hasNetworkConnection } from '#host/connectivity.ts';
import { basicTexts } from '#l10n/basic.ts';
import { showAppModal } from './showAppModal.tsx';

/** For a tap that needs the network: runs the action, or says why it can't. */
export function runWhenOnline<Result>(action: () => Result): Result | undefined {
  if (hasNetworkConnection()) return action();
  void showAppModal({
    title: basicTexts.noInternetConnection,
    message: basicTexts.noInternetConnectionMessage,
    buttons: [{ label: basicTexts.gotIt }],
  });
  return undefined;
}
