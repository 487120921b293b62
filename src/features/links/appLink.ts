import { decode } from '#navigation/location.ts';

/** A link into the app: "https://wexal.example/programDetails/ID", or with "?dynamic-link=WORD". */
export interface AppLink {
  /** The whole link, without another one around it. */
  readonly address: string;
  /** The first part of the path names the place, the others carry ids. */
  readonly path: readonly string[];
  /** Names the place if the path doesn't. */
  readonly word: string | undefined;
}

/** Reads a link; one that another carries as its "link" counts in its place. */
export function readAppLink(address: string): AppLink | undefined {
  const whole = URL.parse(address)?.searchParams.get('link') ?? address;
  if (!URL.canParse(whole)) return undefined;
  const { pathname, searchParams } = new URL(whole);
  const path = pathname.split('/').filter((part) => part !== '');
  return {
    address: whole,
    path: path.map((part) => decode(part) ?? part),
    word: searchParams.get('dynamic-link') ?? undefined,
  };
}
