import { basename, resolve } from 'node:path';
import type { Rolldown } from 'vite';
import { build } from 'vite';
import { waitForField } from './firstField.ts';
import type { Measure } from './measure.ts';
import { fillInSignIn, finishSignIn } from './phone.ts';

const isCode = (address: string): boolean => /\.(js|css)$/.test(address);

/** Scripts and styles that a phone asks for between the sign-in form and the whole home tab. */
export const measureHomeFiles: Measure = async (openPhone, { app }) => {
  const page = await openPhone({ serviceWorkers: 'block' }); // it would ask for all the others
  const asked = new Set<string>();
  page.on('request', (request) => asked.add(request.url()));
  await page.goto(`${app}/login-splash/login`, { waitUntil: 'commit' });
  const { loaded } = await waitForField(page);
  await fillInSignIn(page, app);
  await finishSignIn(page);
  return { files: [...asked].filter((url) => isCode(url) && !loaded.includes(url)).length };
};

/** Builds the app, with another text if there is one, and gives the names of its files. */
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

/** What every member loads again after a text has changed that all pages may show. */
export const measureRenamedFiles: Measure = async () => {
  const before = await namesOfFiles();
  const after = await namesOfFiles('Another text');
  return { renamed: after.filter((name) => !before.includes(name)).length };
};
