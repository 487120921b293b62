import { appLinkUrl } from '#api/hosts.ts';
import { openOwnLinksBy } from '#design/buttons/openExternalUrl.ts';
import { handOverOAuthResponse, isOAuthRedirect } from '#features/connectedApps/oauthRedirect.ts';
import { subscribeToLinks } from '#host/links.ts';
import { whenStateRestored } from '#store/appStore.ts';
import { isAppLink, openDynamicLink } from './openDynamicLink.ts';

const isOwnHost = (link: string): boolean =>
  new URL(link).origin === new URL(appLinkUrl('/')).origin;

/**
 * Opens links into the app inside the app, both from the phone and from texts in the app. Call it
 * once.
 */
export function handleAppLinks(): void {
  // In the native shell, other services respond in the phone's browser. The shell passes the URL
  // on.
  subscribeToLinks((link) => {
    if (URL.canParse(link) && isOAuthRedirect(link)) void handOverOAuthResponse(link);
    else void whenStateRestored().then(() => openDynamicLink(link)); // the app may still be starting
  });
  openOwnLinksBy((link) => {
    const isOurs = isOwnHost(link) && isAppLink(link);
    if (isOurs) void openDynamicLink(link);
    return isOurs;
  });
}
