import { basename, resolve } from 'node:path';
import type { Rolldown } from 'vite';
import { build } from 'vite';
import { waitForField } from './firstField.ts';
import type { Measure } from './measure.ts';
import { fillInSignIn, finishSignIn } from './phone.ts';

const isCode = (url: string): boolean => /\.(js|css)$/.test(url);

/**
 * Counts the scripts and styles that a phone loads after the sign-in form until the home tab is
 * complete.
 */
export const measureHomeFiles: Measure = async (openPhone, { app }) => {
  const page = await openPhone({ serviceWorkers: 'block' }); // the service worker would load all other files, too
  const asked = new Set<string>();
  page.on('request', (request) => asked.add(request.url()));
  await page.goto(`${app}/login-splash/login`, { waitUntil: 'commit' });
  const { loaded } = await waitForField(page);
  await fillInSignIn(page, app);
  await finishSignIn(page);
  return { files: [...asked].filter((url) => isCode(url) && !loaded.includes(url)).length };
};

/**
 * Builds the app and returns the names of its files. With `text`, one of the common texts is
 * replaced.
 */
async function namesOfFiles(text?: string): Promise<readonly string[]> {
  const changed = resolve('src/l10n/common.ts');
  const { output } = (await build({
    logLevel: 'warn',
    build: { write: false },
    plugins: [
      {
        name: 'change-text',
        enforce: 'pre',
        transform: (code, id) =>
          text !== undefined && id === changed ? code.replace(/: '.*?'/, `: '${text}'`) : undefined,
      },
    ],
  })) as Rolldown.RolldownOutput;
  return output.map(({ fileName }) => basename(fileName));
}

/**
 * Counts the files that members have to load again after a change of a text that all pages share.
 */
export const measureRenamedFiles: Measure = async () => {
  const before = await namesOfFiles();
  const after = await namesOfFiles('Another text');
  return { renamed: after.filter((name) => !before.includes(name)).length };
};
