import { isNotFound, isSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ApiResponse } from '#models/api/messages.ts';

const { error, genericErrorMessage, noInternetConnection, offlineTryAgain } = commonTexts;

const askToTryAgain = (context: TaskContext): Promise<true | undefined> =>
  context.showModal<true>({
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
  context: TaskContext,
  load: () => Promise<ApiResponse>,
): Promise<ApiResponse | undefined> {
  const { response } = await context.load(async () => ({ response: await load() }));
  if (isSuccess(response) || isNotFound(response)) return response;
  return (await askToTryAgain(context)) && loadForLink(context, load);
}
