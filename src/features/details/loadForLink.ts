import { isSuccess } from '#api/request/answer.ts';
import { showAppModal, withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ApiResponse } from '#models/api/messages.ts';

const { error, genericErrorMessage, noInternetConnection, offlineTryAgain } = commonTexts;

const askToTryAgain = (): Promise<true | undefined> =>
  showAppModal<true>({
    title: hasNetworkConnection() ? error : noInternetConnection,
    message: hasNetworkConnection() ? genericErrorMessage : offlineTryAgain,
    buttons: [{ label: commonTexts.tryAgain, action: () => true }, { label: commonTexts.cancel }],
  });

/**
 * Loads what a link leads to while the member waits. Only a server can say that it is gone: after any
 * other failure the member may try again. If they go back or give up, there is no answer.
 */
export async function loadForLink(
  load: () => Promise<ApiResponse>,
): Promise<ApiResponse | undefined> {
  const answer = await withProgressOrBack(load);
  const isKnown = answer && (isSuccess(answer) || (answer.statusCode === 404 && !answer.isLocal));
  if (isKnown || !answer) return answer;
  return (await askToTryAgain()) && loadForLink(load);
}
