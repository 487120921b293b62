import { openFromOutside } from '#design/layer/openDialog.ts';
import { goTo } from '#navigation/navigator.ts';
import { isInApp, isVerificationNext } from '#navigation/onceInApp.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { readAppLink } from './appLink.ts';
import { linkDestination } from './linkDestinations.ts';

export const isAppLink = (address: string): boolean => {
  const link = readAppLink(address);
  return link !== undefined && linkDestination(link) !== undefined;
};

/** Opens what a link names. One that comes before its member is in the app waits until they have been welcomed. */
export async function openDynamicLink(address: string): Promise<void> {
  const link = readAppLink(address);
  if (!link) return;
  if (isVerificationNext()) goTo('emailVerification', { dynamicLink: address });
  else if (isInApp()) await openFromOutside(() => linkDestination(link)?.(link));
  else storeActions().setDynamicLink(link.address);
}

/** Opens the link that has waited for its member. */
export async function openStoredLink(): Promise<void> {
  const link = selectFromStore((state) => state.dynamicLinkToHandle);
  storeActions().resetDynamicLink();
  if (link !== undefined) await openDynamicLink(link);
}
