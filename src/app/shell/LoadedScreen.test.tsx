import { test, vi } from 'vitest';
import { openPage } from '#navigation/navigator.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import type { LoadScreen } from './LoadedScreen.tsx';
import { LoadedScreen } from './LoadedScreen.tsx';

test.each<[string, LoadScreen]>([
  ['whose code did not come', () => Promise.reject(new Error('No connection'))],
  [
    'that has a fault',
    async () => () => {
      throw new Error('A fault');
    },
  ],
])('a member can go back from a page %s', async (_, load) => {
  vi.spyOn(console, 'error').mockReturnValue(); // React tells of the fault
  const app = await openScreen('help', {}, { as: 'active-member' });
  void openPage(() => <LoadedScreen load={load} given={{}} />, {}, {});
  await app.see('Try Again');
  await app.tap('Back');
  await app.dontSee('Try Again');
  await app.seePage('help');
});

test('a member need not wait for the code of a page', async () => {
  const app = await openScreen('help', {}, { as: 'active-member' });
  await app.see('Help');
  void openPage(() => <LoadedScreen load={() => new Promise(() => {})} given={{}} />, {}, {});
  await app.dontSee('Help');
  await app.tap('Back');
  await app.see('Help');
});
