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
 * Loads the target of a link while the member waits. Returns the response if it succeeded or the
 * server returned 404. After other failures the member can retry. Returns undefined if the member
 * cancels.
 */
export async function loadForLink(
  here: Here,
  load: () => Promise<ApiResponse>,
): Promise<ApiResponse | undefined> {
  const { answer } = await here.load(async () => ({ answer: await load() }));
  if (isSuccess(answer) || isNotFound(answer)) return answer;
  return (await askToTryAgain(here)) && loadForLink(here, load);
}
