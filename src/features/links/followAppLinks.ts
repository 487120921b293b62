import { linkAddress } from '#api/hosts.ts';
import { openOwnLinksBy } from '#design/buttons/openExternalUrl.ts';
import { followLinks } from '#host/links.ts';
import { handOverOAuthAnswer, isOAuthRedirect } from './oauthRedirect.ts';
import { isAppLink, openDynamicLink } from './openDynamicLink.ts';

const isOwnHost = (link: string): boolean =>
  new URL(link).origin === new URL(linkAddress('/')).origin;

/** To be called once: from then on links into the app open in it, from the phone and from its own texts. */
export function followAppLinks(): void {
  // On a phone other services answer in its browser, from where the shell brings the address.
  followLinks((link) => {
    if (URL.canParse(link) && isOAuthRedirect(link)) void handOverOAuthAnswer(link);
    else void openDynamicLink(link);
  });
  openOwnLinksBy((link) => {
    const isOurs = isOwnHost(link) && isAppLink(link);
    if (isOurs) void openDynamicLink(link);
    return isOurs;
  });
}
