import react from '@vitejs/plugin-react';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { createMockServer } from './mock-server/mockServer.ts';
import { mockServerPlugin } from './mock-server/plugin.ts';
import { chromiumArgs, chromiumPath } from './tools/chromium.ts';

// Worker threads take the time zone from the process, not from test.env.
process.env['TZ'] = 'America/New_York';

// Tests use the mock server, even if the environment has the settings for real ones.
for (const name in process.env) if (name.startsWith('VITE_')) delete process.env[name];

const launchOptions = { executablePath: await chromiumPath(), args: chromiumArgs };

export default defineConfig({
  plugins: [react(), mockServerPlugin(createMockServer())],
  optimizeDeps: {
    force: true,
    // Packages that are imported late. If Vite discovered them during a run, the browser would
    // start its tests again.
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
  },
  test: {
    reporters: ['default', './tools/count-reporter.ts'],
    // The timeout in milliseconds: long enough for a busy computer, and short enough to report
    // failures soon.
    provide: { timeout: 15_000 },
    // The end of each test's session aborts pending work with this error. The app ignores it, too.
    onUnhandledError: ({ name }) => name !== 'SessionEndedError',
    restoreMocks: true,
    unstubGlobals: true,
    unstubEnvs: true,
    // Run the projects one after the other, each on all cores. In parallel, they would slow each
    // other down.
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          sequence: { groupOrder: 0 },
          include: ['src/**/*.test.{ts,tsx}', 'tests/unit/**/*.test.{ts,tsx}'],
          exclude: ['**/*.browser.test.*'],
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
          include: ['src/**/*.browser.test.{ts,tsx}'],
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
          name: 'e2e',
          sequence: { groupOrder: 2 },
          include: ['tests/e2e/**/*.test.ts'],
          environment: 'node',
          globalSetup: ['tests/e2e/build.ts'],
        },
      },
    ],
  },
});
