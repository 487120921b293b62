import { test, vi } from 'vitest';
import { openPage } from '#navigation/navigator.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import type { ScreenLoader } from './LazyScreen.tsx';
import { LazyScreen } from './LazyScreen.tsx';

test.each<[string, ScreenLoader]>([
  ['its code cannot be loaded', () => Promise.reject(new Error('No connection'))],
  [
    'it throws an error',
    async () => () => {
      throw new Error('A fault');
    },
  ],
])('LazyScreen lets the member go back when %s', async (_, load) => {
  vi.spyOn(console, 'error').mockReturnValue(); // React logs the error
  const app = await renderScreen('help', {}, { as: 'active-member' });
  void openPage(() => <LazyScreen load={load} props={{}} />, {}, {});
  await app.see('Try Again');
  await app.tap('Back');
  await app.dontSee('Try Again');
  await app.seePage('help');
});

test('LazyScreen lets the member go back while its code loads', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  await app.see('Help');
  void openPage(() => <LazyScreen load={() => new Promise(() => {})} props={{}} />, {}, {});
  await app.dontSee('Help');
  await app.tap('Back');
  await app.see('Help');
});
