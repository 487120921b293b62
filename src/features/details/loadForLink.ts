import { isNotFound, isSuccess } from '#api/request/answer.ts';
import type { Here } from '#design/screen/here.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ApiResponse } from '#models/api/messages.ts';

const { error, genericErrorMessage, noInternetConnection, offlineTryAgain } = commonTexts;

const askToTryAgain = (here: Here): Promise<true | undefined> =>
  here.ask<true>({
    title: hasNetworkConnection() ? error : noInternetConnection,
    message: hasNetworkConnection() ? genericErrorMessage : offlineTryAgain,
    buttons: [{ label: commonTexts.tryAgain, action: () => true }, { label: commonTexts.cancel }],
  });

/**
 * Loads what a link leads to while the member waits. Only a server can say that it is gone: after any
 * other failure the member may try again. If they give up, there is no answer.
 */
export async function loadForLink(
  here: Here,
  load: () => Promise<ApiResponse>,
): Promise<ApiResponse | undefined> {
  const { answer } = await here.load(async () => ({ answer: await load() }));
  if (isSuccess(answer) || isNotFound(answer)) return answer;
  return (await askToTryAgain(here)) && loadForLink(here, load);
}
