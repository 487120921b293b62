import react from '@vitejs/plugin-react';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { createLocalCloud } from './standin/localCloud.ts';
import { standIn } from './standin/plugin.ts';
import { chromiumArgs, chromiumPath } from './tools/chromium.ts';

// Worker threads take the time zone from the process, never from test.env.
process.env['TZ'] = 'America/New_York';

const launchOptions = { executablePath: await chromiumPath(), args: chromiumArgs };

export default defineConfig({
  plugins: [react(), standIn(createLocalCloud())],
  optimizeDeps: {
    force: true,
    // What only comes with a later import: found then, it would make the browser begin its tests anew.
    include: [
      'react-dom/client',
      'hls.js/light',
      'dompurify',
      'marked',
      'client-zip',
      'qr',
      'qr/decode.js',
      'idb',
    ],
    exclude: ['@sqlite.org/sqlite-wasm'],
  },
  test: {
    reporters: ['default', './tools/count-reporter.ts'],
    // Long enough for a busy computer; what never comes should still say so soon.
    provide: { patience: 15_000 },
    // The app ignores it, too, wherever it arises: what was under way ends with each test's session.
    onUnhandledError: ({ name }) => name !== 'SessionOver',
    restoreMocks: true,
    unstubGlobals: true,
    unstubEnvs: true,
    // One after the other, each with all cores: side by side they keep each other waiting.
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          sequence: { groupOrder: 0 },
          include: ['src/**/*.test.{ts,tsx}', 'tests/unit/**/*.test.{ts,tsx}'],
          environment: 'happy-dom',
          pool: 'threads',
          isolate: false,
          setupFiles: ['tests/setup.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          sequence: { groupOrder: 1 },
          include: ['tests/browser/**/*.test.{ts,tsx}'],
          setupFiles: ['tests/setup.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 412, height: 915 },
            provider: playwright({ launchOptions }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
      {
        extends: true,
        test: {
          name: 'flows',
          sequence: { groupOrder: 2 },
          include: ['tests/flows/**/*.test.ts'],
          environment: 'node',
          globalSetup: ['tests/flows/build.ts'],
        },
      },
    ],
  },
});
