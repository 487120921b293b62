import { getRequestListener } from '@hono/node-server';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import type { MockServer } from './mockServer.ts';
import { acceptPhone } from './trainer/sockets.ts';

const MAX_HEADER_BYTES = 262_144;

/** Runs the mock server below "/cloud" at the URL of the app. */
export function mockServerPlugin(mockServer: MockServer): Plugin {
  const listener = getRequestListener(mockServer.fetch);
  const addMiddleware = ({ middlewares, httpServer }: ViteDevServer | PreviewServer): void => {
    // The search for friends sends up to a thousand email addresses in one URL.
    if (httpServer) Object.assign(httpServer, { maxHeaderSize: MAX_HEADER_BYTES });
    middlewares.use((request, response, next) => {
      if (request.url?.startsWith('/cloud/')) void listener(request, response);
      else next();
    });
    httpServer?.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      if (request.url?.startsWith('/cloud/signaling/'))
        acceptPhone(mockServer, request, socket, head);
    });
  };
  return {
    name: 'mock-server',
    configureServer: addMiddleware,
    configurePreviewServer: addMiddleware,
    // During development, `?phone` in the URL adds the simulated phone.
    transformIndexHtml: (_html, { server }) =>
      server && [{ tag: 'script', attrs: { type: 'module', src: '/mock-server/phone/start.ts' } }],
  };
}
