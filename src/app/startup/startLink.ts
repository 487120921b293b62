import { readAddress } from '#navigation/location.ts';
import { selectFromStore } from '#store/appStore.ts';

const loadLinks = () => import('#features/links/openDynamicLink.ts');

/** A link that was waiting for a sign-in when the app was closed goes on waiting. */
async function openStoredLink(): Promise<void> {
  if (selectFromStore((state) => state.dynamicLinkToHandle) !== undefined)
    await (await loadLinks()).openStoredLink();
}

/**
 * In a browser a link into the app is the address where the app starts. If it is one, the app starts
 * at its beginning instead, and the link opens with the returned function, once the app is there.
 */
export async function takeStartLink(): Promise<() => unknown> {
  const { pathname, search, href } = location;
  if (pathname + search === '/' || readAddress(pathname + search)) return openStoredLink;
  const { isAppLink, openDynamicLink } = await loadLinks();
  if (!isAppLink(href)) return openStoredLink;
  history.replaceState(null, '', '/');
  return () => openDynamicLink(href);
}
