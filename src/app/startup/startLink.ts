import { readAddress } from '#navigation/location.ts';

/**
 * In a browser a link into the app is the address where the app starts. If it is one, the app starts
 * at its beginning instead, and the link opens with the returned function, once the app is there.
 */
export async function takeStartLink(): Promise<(() => unknown) | undefined> {
  const { pathname, search, href } = location;
  if (pathname + search === '/' || readAddress(pathname + search)) return undefined;
  const { isAppLink, openDynamicLink } = await import('#features/links/openDynamicLink.ts');
  if (!isAppLink(href)) return undefined;
  history.replaceState(null, '', '/');
  return () => openDynamicLink(href);
}
