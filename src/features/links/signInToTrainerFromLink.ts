import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { accountTexts } from '#l10n/account.ts';
import type { AppLink } from './appLink.ts';

/** Asks first: the trainer that shows this code may be a stranger's, and would become the member's. */
export async function signInToTrainerFromLink({ path }: AppLink): Promise<void> {
  const [, code, ...rest] = path;
  if (code === undefined || rest.length > 0) return;
  const isAllowed = await showAppModal<boolean>({
    title: accountTexts.mobileSignIn,
    message: accountTexts.trainerLinkQuestion,
    buttons: [
      { label: accountTexts.allowAccess, action: () => true },
      { label: accountTexts.noThanks },
    ],
  });
  if (!isAllowed) return;
  const answer = await apiRequest(endpoints.qrAuthenticate, { query: { code } });
  showAppSnackBar(
    isSuccess(answer) ? accountTexts.successfulTrainerLogin : accountTexts.unsuccessfulTrainerLogin,
  );
}
