import { tell, withProgress } from '#design/controls/showAppModal.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { ApiResponse } from '#models/api/messages.ts';

/**
 * Loads what a link leads to while the member waits. If no server could be asked, nobody knows whether
 * it is still there: they are told so, and there is no answer.
 */
export async function loadForLink(
  load: () => Promise<ApiResponse>,
): Promise<ApiResponse | undefined> {
  const answer = await withProgress(load);
  if (!answer.isLocal) return answer;
  return tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
}
