import { hasNetworkConnection } from '#host/connectivity.ts';
import { basicTexts } from '#l10n/basic.ts';
import { showAppModal } from './showAppModal.tsx';

/** Runs an action that needs the network, or shows a message if there is no connection. */
export function runWhenOnline<Result>(action: () => Result): Result | undefined {
  if (hasNetworkConnection()) return action();
  void showAppModal({
    title: basicTexts.noInternetConnection,
    message: basicTexts.noInternetConnectionMessage,
    buttons: [{ label: basicTexts.gotIt }],
  });
  return undefined;
}
