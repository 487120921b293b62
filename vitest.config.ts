import react from '@vitejs/plugin-react';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { createLocalCloud } from './standin/localCloud.ts';
import { standIn } from './standin/plugin.ts';
import { chromiumArgs, chromiumPath } from './tools/chromium.ts';

// Worker threads take the time zone from the process, never from test.env.
process.env['TZ'] = 'America/New_York';

const isCrowded = Boolean(process.env['CI']);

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
      'qr',
      'qr/decode.js',
      'idb',
    ],
    exclude: ['@sqlite.org/sqlite-wasm'],
  },
  test: {
    reporters: ['default', './tools/count-reporter.ts'],
    // A crowded machine may keep one of two thousand waiting for too long; a fault fails twice.
    retry: isCrowded ? 1 : 0,
    // On a crowded computer only what never comes fails a test; elsewhere a wrong expectation says so soon.
    provide: { patience: isCrowded ? 60_000 : 5_000 },
    restoreMocks: true,
    unstubGlobals: true,
    unstubEnvs: true,
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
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
          include: ['tests/flows/**/*.test.ts'],
          environment: 'node',
          globalSetup: ['tests/flows/build.ts'],
        },
      },
    ],
  },
});
