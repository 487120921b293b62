import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { goBack, goTo, openPage } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import { LoadedScreen } from './LoadedScreen.tsx';

// In these tests, no animation ends, so a page that was left stays in the document.

const active = { as: 'active-member' };

test('a second tap on Back, on a page that is moving out, leaves the page below open', async () => {
  const app = await openScreen('help', {}, active);
  act(() => goTo('legal', {}));
  await app.see('Legal');
  const back = await app.control('Back');
  await app.user.click(back);
  await app.user.click(back);
  await app.seePage('help');
});

test('a page whose code arrives after the member has left it does not start', async () => {
  const app = await openScreen('help', {}, active);
  const start = vi.fn<() => null>(() => null);
  let arrive: (screen: typeof start) => void = () => {};
  const code = new Promise<typeof start>((resolve) => (arrive = resolve));
  const load = () => code;
  act(() => void openPage(() => <LoadedScreen load={load} given={{}} />, {}, {}));
  act(app.back);
  await act(async () => arrive(start));
  expect(start).not.toHaveBeenCalled();
});

test('a page that returns before it has moved out works again', async () => {
  const app = await openScreen('help', {}, active);
  const visits: AbortSignal[] = [];
  const Page = () => {
    const visit = useVisit();
    return <PageScaffold title="Visited">{void visits.push(visit)}</PageScaffold>;
  };
  act(() => void openPage(Page, {}, {}));
  await app.see('Visited');
  const opened = currentStack();
  await act(async () => goBack());
  expect(visits.at(-1)!.aborted).toBe(true);
  await act(async () => showStack(opened));
  await app.see('Visited');
  expect(visits.at(-1)!.aborted).toBe(false);
});
