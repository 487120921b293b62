import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';
import { frameHosts } from '../src/design/text/frameHosts.ts';

const hashOf = (code: string): string =>
  `'sha256-${createHash('sha256').update(code).digest('base64')}'`;

/** Allows what stands in the page itself. */
const inline = (html: string, tag: 'script' | 'style'): readonly string[] =>
  Array.from(
    html.matchAll(RegExp(`<${tag}(?: type="importmap")?>(.*?)</${tag}>`, 'gs')),
    ([, code]) => hashOf(code!),
  );

/** What a page may load and run. `clouds` are the hosts that the build names. */
const policy = (html: string, clouds: readonly string[]) => ({
  'default-src': ["'none'"],
  'script-src': ["'self'", ...inline(html, 'script')],
  'style-src': ["'self'", ...inline(html, 'style')],
  'connect-src': ["'self'", ...clouds],
  // Articles and friends have their pictures anywhere.
  'img-src': ["'self'", 'blob:', 'data:', 'https:', ...clouds],
  'media-src': ["'self'", 'blob:', ...clouds],
  'font-src': ["'self'"],
  'frame-src': frameHosts.map((host) => `https://${host}`),
  'worker-src': ["'self'"],
  'base-uri': ["'none'"],
  'form-action': ["'none'"],
});

const originOf = (setting: unknown): string | undefined =>
  typeof setting === 'string' && /^(https?|wss?):/.test(setting)
    ? new URL(setting).origin
    : undefined;

/** Writes the policy into every built page. A worker has none but what its own file's header says. */
export function contentSecurity(): Plugin {
  let clouds: readonly string[] = [];
  return {
    name: 'content-security',
    enforce: 'post', // the pages are there by then
    configResolved({ env }) {
      clouds = [...new Set(Object.values(env).map(originOf))].filter((one) => one !== undefined);
    },
    /** Once the build has written all that it adds to a page. */
    generateBundle(_options, bundle) {
      for (const page of Object.values(bundle)) {
        if (page.type !== 'asset' || !page.fileName.endsWith('.html')) continue;
        const html = String(page.source);
        const content = Object.entries(policy(html, clouds))
          .map(([what, sources]) => `${what} ${sources.join(' ')}`)
          .join('; ');
        // It holds for what follows; only the encoding has to come first.
        const meta = `<meta http-equiv="Content-Security-Policy" content="${content}" />`;
        page.source = html.replace(/<meta charset.*?>/, (charset) => `${charset}\n    ${meta}`);
      }
    },
    /** The one thing that a page can't say of itself: nobody may put it into a frame. */
    configurePreviewServer({ middlewares }) {
      middlewares.use((_request, response, next) => {
        response.setHeader('Content-Security-Policy', "frame-ancestors 'none'");
        next();
      });
    },
  };
}
