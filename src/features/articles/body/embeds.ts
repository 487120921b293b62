const POST_ORIGIN = 'https://www.instagram.com';

/** The page that shows a post of the social network, by the post's own address. */
export function postAddress(permalink: string): string | undefined {
  const { origin, pathname } = URL.parse(permalink) ?? {};
  return origin === POST_ORIGIN ? `${origin}${pathname!.replace(/\/*$/, '')}/embed/` : undefined;
}

/** How high such a page says that it is, if a message comes from there and makes sense. */
export function postHeight({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>) {
  if (origin !== POST_ORIGIN || typeof data !== 'string') return undefined;
  const [, height] = /"height":([^,}]+)/.exec(data) ?? [];
  const pixels = Number(height);
  return pixels > 0 && Number.isFinite(pixels) ? pixels : undefined;
}
