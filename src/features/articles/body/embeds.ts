const VIDEO_ID = String.raw`([\w-]{11})`;
const films = [
  String.raw`(?:www\.|m\.)?youtube\.com/watch\?v=`,
  String.raw`(?:www\.|m\.)?youtube(?:-nocookie)?\.com/embed/`,
  String.raw`youtu\.be/`,
].map((address) => RegExp(`^https://${address}${VIDEO_ID}`));

const FILM_HOST = 'www.youtube-nocookie.com';
const FILM_OPTIONS = `fs=0&iv_load_policy=3&playsinline=1&rel=0&origin=${FILM_HOST}`;

/** The page that shows a film without following the member around. */
export function filmAddress(address: string): string | undefined {
  const id = films.flatMap((film) => film.exec(address.trim())?.[1] ?? [])[0];
  return id && `https://${FILM_HOST}/embed/${id}?${FILM_OPTIONS}`;
}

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
