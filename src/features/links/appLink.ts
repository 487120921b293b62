import { decode } from '#navigation/location.ts';

/** A link into the app: "https://wexal.example/programDetails/ID", or with "?dynamic-link=NAME". */
export interface AppLink {
  /** The complete link. If it was inside another link, only the inner one. */
  readonly url: string;
  /** Parts of the path. The first one is the name of the destination, and the others are ids. */
  readonly path: readonly string[];
  /** The name of the destination in the query, used if the path has none. */
  readonly word: string | undefined;
}

/** Parses a link. If it contains another one in the parameter "link", returns that one. */
export function readAppLink(url: string): AppLink | undefined {
  if (!URL.canParse(url)) return undefined;
  const whole = new URL(url).searchParams.get('link') ?? url;
  if (!URL.canParse(whole)) return undefined;
  const { pathname, searchParams } = new URL(whole);
  const path = pathname.split('/').filter((part) => part !== '');
  return {
    url: whole,
    path: path.map((part) => decode(part) ?? part),
    word: searchParams.get('dynamic-link') ?? undefined,
  };
}
