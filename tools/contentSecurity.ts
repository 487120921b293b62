import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';
import { frameHosts } from '../src/design/text/frameHosts.ts';

const hashOf = (code: string): string =>
  `'sha256-${createHash('sha256').update(code).digest('base64')}'`;

/** Returns the hashes of the inline scripts or styles of a page, so that the policy allows them. */
const inline = (html: string, tag: 'script' | 'style'): readonly string[] =>
  Array.from(
    html.matchAll(RegExp(`<${tag}(?: type="importmap")?>(.*?)</${tag}>`, 'gs')),
    ([, code]) => hashOf(code!),
  );

/**
 * Returns the sources from which a page may load. `clouds` are the servers configured for the
 * build.
 */
const policy = (html: string, clouds: readonly string[]) => ({
  'default-src': ["'none'"],
  'script-src': ["'self'", ...inline(html, 'script')],
  'style-src': ["'self'", ...inline(html, 'style')],
  'connect-src': ["'self'", ...clouds],
  // Images in articles and avatars can come from any host.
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

/**
 * Adds the content security policy to every built page. Workers need a header of their own file.
 */
export function contentSecurity(): Plugin {
  let clouds: readonly string[] = [];
  return {
    name: 'content-security',
    enforce: 'post', // runs last, when the HTML files exist
    configResolved({ env }) {
      clouds = [...new Set(Object.values(env).map(originOf))].filter((one) => one !== undefined);
    },
    /** Runs after the build has added its own tags to the page. */
    generateBundle(_options, bundle) {
      for (const page of Object.values(bundle)) {
        if (page.type !== 'asset' || !page.fileName.endsWith('.html')) continue;
        const html = String(page.source);
        const content = Object.entries(policy(html, clouds))
          .map(([what, sources]) => `${what} ${sources.join(' ')}`)
          .join('; ');
        // The policy only applies to the tags after it. The encoding has to be the first one.
        const meta = `<meta http-equiv="Content-Security-Policy" content="${content}" />`;
        page.source = html.replace(/<meta charset.*?>/, (charset) => `${charset}\n    ${meta}`);
      }
    },
    /** Sends the one rule that a page can't set itself: other sites must not show it in a frame. */
    configurePreviewServer({ middlewares }) {
      middlewares.use((_request, response, next) => {
        response.setHeader('Content-Security-Policy', "frame-ancestors 'none'");
        next();
      });
    },
  };
}
