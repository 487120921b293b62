/** Whose pages may stand as frames in texts from outside. Any other frame becomes a link. */
export const frameHosts: readonly string[] = [
  'www.youtube.com',
  'www.youtube-nocookie.com',
  'www.instagram.com',
];
