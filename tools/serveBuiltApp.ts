import { preview } from 'vite';
import type { LocalCloud } from '../standin/localCloud.ts';
import { createLocalCloud } from '../standin/localCloud.ts';
import { standIn } from '../standin/plugin.ts';
import { contentSecurity } from './contentSecurity.ts';

/** Serves a built app together with a mock server, on a free port. */
export async function serveBuiltApp(outDir: string, cloud: LocalCloud = createLocalCloud()) {
  const server = await preview({
    configFile: false,
    plugins: [contentSecurity(), standIn(cloud)],
    build: { outDir },
    preview: { host: '127.0.0.1', port: 0, cors: false },
  });
  const { origin } = new URL(server.resolvedUrls!.local[0]!);
  return { origin, close: () => server.close() };
}
