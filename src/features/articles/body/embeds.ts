const POST_ORIGIN = 'https://www.instagram.com';

/** Returns the URL that embeds a post of the social network. Undefined for other URLs. */
export function postEmbedUrl(permalink: string): string | undefined {
  if (!URL.canParse(permalink)) return undefined;
  const { origin, pathname } = new URL(permalink);
  return origin === POST_ORIGIN ? `${origin}${pathname.replace(/\/*$/, '')}/embed/` : undefined;
}

/** Returns the height that an embedded post reports, in pixels. Undefined for other messages. */
export function postHeight({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>) {
  if (origin !== POST_ORIGIN || typeof data !== 'string') return undefined;
  const [, height] = /"height":([^,}]+)/.exec(data) ?? [];
  const pixels = Number(height);
  return pixels > 0 && Number.isFinite(pixels) ? pixels : undefined;
}
