/*
 * Opens a page whose code fails, throws or never arrives on top of the help page, and checks that
 * Back still leads to help.
 */
import { test, vi } from 'vitest';
import { openPage } from '#navigation/navigator.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import type { LoadScreen } from './LoadedScreen.tsx';
import { LoadedScreen } from './LoadedScreen.tsx';

// The rejected promise ends in `MissingScreen`, through the `catch` in `loadOnce`. The other
// loader succeeds, and its component throws while rendering, which only the error boundary can
// catch.
test.each<[string, LoadScreen]>([
  ['its code cannot be loaded', () => Promise.reject(new Error('No connection'))],
  [
    'it throws an error',
    async () => () => {
      throw new Error('A fault');
    },
  ],
])('LoadedScreen lets the member go back when %s', async (_, load) => {
  vi.spyOn(console, 'error').mockReturnValue(); // React logs the error
  const app = await openScreen('help', {}, { as: 'active-member' });
  void openPage(() => <LoadedScreen load={load} given={{}} />, {}, {});
  await app.see('Try Again');
  await app.tap('Back');
  await app.dontSee('Try Again');
  await app.seePage('help');
});

// The promise never settles, so the page stays in its waiting state.
test('LoadedScreen lets the member go back while its code loads', async () => {
  const app = await openScreen('help', {}, { as: 'active-member' });
  await app.see('Help');
  void openPage(() => <LoadedScreen load={() => new Promise(() => {})} given={{}} />, {}, {});
  await app.dontSee('Help');
  await app.tap('Back');
  await app.see('Help');
});
