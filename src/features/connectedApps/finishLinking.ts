import { runTask } from '#design/hooks/runTask.ts';
import { openConnectedAppsInSettings } from '#navigation/openInSettings.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { finishFacebook } from './facebook.ts';
import type { OAuthRequest } from './oauthRedirect.ts';
import { finishStrava } from './strava.ts';

const finish = { strava: finishStrava, facebook: finishFacebook };

/**
 * Links a service if the phone has closed the app's page while the member was on the page of the
 * service. Shows the result in the settings.
 */
export async function finishLinking(
  { service, userId }: OAuthRequest,
  code: string | undefined,
): Promise<void> {
  if (selectFromStore(selectSignedInMemberId) !== userId) return;
  await runTask(async (context) => {
    await finish[service](context, userId, code);
    context.go(openConnectedAppsInSettings);
  });
}
