import { parseUrl } from '#navigation/location.ts';

/**
 * Returns a function that opens the link with which the browser has opened the app. Call it after
 * the start: until then, the app shows its usual first page. Undefined if the URL is that of a
 * page.
 */
export async function takeStartLink(): Promise<(() => unknown) | undefined> {
  const { pathname, search, href } = location;
  if (pathname + search === '/' || parseUrl(pathname + search)) return undefined;
  const { isAppLink, openDynamicLink } = await import('#features/links/openDynamicLink.ts');
  if (!isAppLink(href)) return undefined;
  history.replaceState(null, '', '/');
  return () => openDynamicLink(href);
}
