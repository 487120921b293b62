/** A link into the app: "https://wexal.example/programDetails/ID", or with "?dynamic-link=WORD". */
export interface AppLink {
  /** The whole link, without another one around it. */
  readonly address: string;
  /** The first part of the path names the place, the others carry ids. */
  readonly path: readonly string[];
  /** Names the place if the path doesn't. */
  readonly word: string | undefined;
}

/** Percent-decodes a text; nothing if it is not well formed. */
export function decode(text: string): string | undefined {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}

/** Reads a link; one that another carries as its "link" counts in its place. */
export function readAppLink(address: string): AppLink | undefined {
  if (!URL.canParse(address)) return undefined;
  const { pathname, searchParams } = new URL(address);
  const inner = searchParams.get('link');
  if (inner !== null) return readAppLink(inner);
  const path = pathname.split('/').filter((part) => part !== '');
  return {
    address,
    path: path.map((part) => decode(part) ?? part),
    word: searchParams.get('dynamic-link') ?? undefined,
  };
}
