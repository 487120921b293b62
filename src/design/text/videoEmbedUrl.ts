const VIDEO_ID = String.raw`([\w-]{11})`;
const patterns = [
  String.raw`(?:www\.|m\.)?youtube\.com/watch\?v=`,
  String.raw`(?:www\.|m\.)?youtube(?:-nocookie)?\.com/embed/`,
  String.raw`youtu\.be/`,
].map((prefix) => RegExp(`^https://${prefix}${VIDEO_ID}`));

const VIDEO_HOST = 'www.youtube-nocookie.com';
const VIDEO_OPTIONS = `fs=0&iv_load_policy=3&playsinline=1&rel=0&origin=${VIDEO_HOST}`;

/**
 * Returns the URL that embeds a YouTube video without tracking the member. Undefined for other
 * URLs.
 */
export function videoEmbedUrl(url: string): string | undefined {
  const id = patterns.flatMap((pattern) => pattern.exec(url.trim())?.[1] ?? [])[0];
  return id && `https://${VIDEO_HOST}/embed/${id}?${VIDEO_OPTIONS}`;
}
