/*
 * Hands requests whose URL starts with "/cloud/" to the local cloud, path unchanged, and passes
 * the others on, in development and preview alike.
 */
import { getRequestListener } from '@hono/node-server';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import type { LocalCloud } from './localCloud.ts';

/** Lets the local cloud answer below "/cloud" of the app's own address. */
export function standIn(cloud: LocalCloud): Plugin {
  const listener = getRequestListener(cloud.fetch);
  const use = ({ middlewares }: ViteDevServer | PreviewServer): void => {
    middlewares.use((request, response, next) => {
      if (request.url?.startsWith('/cloud/')) void listener(request, response);
      else next();
    });
  };
  // Middleware added directly in these hooks runs before Vite's own, whose page fallback could
  // otherwise answer first.
  return { name: 'stand-in', configureServer: use, configurePreviewServer: use };
}
