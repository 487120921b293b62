/** Whose pages may stand as frames in texts from outside. Any other frame becomes a link. */
export const frameHosts: readonly string[] = [
  'www.youtube.com',
  'www.youtube-nocookie.com',
  'www.instagram.com',
];

/** What they may do there, with their own origin and not ours. What they open is a page like any other. */
export const frameSandbox =
  'allow-scripts allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-presentation';
