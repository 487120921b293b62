import { openFromOutside } from '#design/layer/openDialog.ts';
import { isSignedInToApp, isVerificationPending } from '#navigation/afterSignIn.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { readAppLink } from './appLink.ts';
import { linkDestination } from './linkDestinations.ts';

export const isAppLink = (url: string): boolean => {
  const link = readAppLink(url);
  return link !== undefined && linkDestination(link) !== undefined;
};

/**
 * Opens the destination of a link. Before the member is in the app, the link is saved until after
 * the welcome pages.
 */
export async function openDynamicLink(url: string): Promise<void> {
  const link = readAppLink(url);
  if (!link) return;
  if (isVerificationPending()) goTo('emailVerification', { dynamicLink: url });
  else if (isSignedInToApp()) await openFromOutside(() => linkDestination(link)?.(link));
  else storeActions().setDynamicLink(link.url);
}

/** Opens the link that was saved before the member was in the app. */
export async function openStoredLink(): Promise<void> {
  const link = selectFromStore((state) => state.dynamicLinkToHandle);
  storeActions().resetDynamicLink();
  if (link !== undefined) await openDynamicLink(link);
}
