import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { runTask } from '#design/screen/runTask.ts';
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
  const signIn = async (here: Here) => {
    const isAllowed = await here.ask<boolean>({
      title: accountTexts.mobileSignIn,
      message: accountTexts.trainerLinkQuestion,
      buttons: [
        { label: accountTexts.allowAccess, action: () => true },
        { label: commonTexts.noThanks },
      ],
    });
    if (!isAllowed) return;
    succeeded(await apiRequest(endpoints.qrAuthenticate, { query: { code } }));
    here.say(accountTexts.successfulTrainerLogin);
  };
  await runTask(signIn, { failure: accountTexts.unsuccessfulTrainerLogin });
}
