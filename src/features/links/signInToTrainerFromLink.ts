import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppLink } from './appLink.ts';

/**
 * Signs the member in to the trainer that shows this code. Asks for confirmation, because the
 * trainer could belong to a stranger.
 */
export async function signInToTrainerFromLink({ path }: AppLink): Promise<void> {
  const [, code, ...rest] = path;
  if (code === undefined || rest.length > 0) return;
  const signIn = async (context: TaskContext) => {
    const isAllowed = await context.showModal<boolean>({
      title: accountTexts.mobileSignIn,
      message: accountTexts.trainerLinkQuestion,
      buttons: [
        { label: accountTexts.allowAccess, action: () => true },
        { label: commonTexts.noThanks },
      ],
    });
    if (!isAllowed) return;
    assertSuccess(await apiRequest(endpoints.qrAuthenticate, { query: { code } }));
    context.showSnackBar(accountTexts.successfulTrainerLogin);
  };
  await runTask(signIn, { failure: accountTexts.unsuccessfulTrainerLogin });
}
