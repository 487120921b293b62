/*
 * Starts Vite's preview server for a finished build, without the project's config file, so the
 * plugins it needs are listed here. The caller must call close to stop it.
 */
import { preview } from 'vite';
import type { MockServer } from '../mock-server/mockServer.ts';
import { createMockServer } from '../mock-server/mockServer.ts';
import { mockServerPlugin } from '../mock-server/plugin.ts';
import { contentSecurity } from './contentSecurity.ts';

/** Serves a built app together with a mock server, on a free port. */
export async function serveBuiltApp(outDir: string, cloud: MockServer = createMockServer()) {
  const server = await preview({
    configFile: false,
    plugins: [contentSecurity(), mockServerPlugin(cloud)],
    build: { outDir },
    preview: { host: '127.0.0.1', port: 0, cors: false },
  });
  // Port 0 lets the system choose, so the real port is known only after the start.
  const { origin } = new URL(server.resolvedUrls!.local[0]!);
  return { origin, close: () => server.close() };
}
