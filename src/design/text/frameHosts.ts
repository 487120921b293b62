/** Hosts whose pages can be embedded in texts from outside the app. Other frames become links. */
export const frameHosts: readonly string[] = [
  'www.youtube.com',
  'www.youtube-nocookie.com',
  'www.instagram.com',
];

/**
 * Permissions of an embedded page. It keeps its own origin, and pages that it opens aren't
 * restricted.
 */
export const frameSandbox =
  'allow-scripts allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-presentation';
