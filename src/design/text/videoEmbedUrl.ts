const VIDEO_ID = String.raw`([\w-]{11})`;
const films = [
  String.raw`(?:www\.|m\.)?youtube\.com/watch\?v=`,
  String.raw`(?:www\.|m\.)?youtube(?:-nocookie)?\.com/embed/`,
  String.raw`youtu\.be/`,
].map((address) => RegExp(`^https://${address}${VIDEO_ID}`));

const FILM_HOST = 'www.youtube-nocookie.com';
const FILM_OPTIONS = `fs=0&iv_load_policy=3&playsinline=1&rel=0&origin=${FILM_HOST}`;

/**
 * Returns the URL that embeds a YouTube video without tracking the member. Undefined for other
 * URLs.
 */
export function videoEmbedUrl(address: string): string | undefined {
  const id = films.flatMap((film) => film.exec(address.trim())?.[1] ?? [])[0];
  return id && `https://${FILM_HOST}/embed/${id}?${FILM_OPTIONS}`;
}
