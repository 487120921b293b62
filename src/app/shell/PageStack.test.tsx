/*
 * Drives the page stack through the navigator in cases where a page is left before something else
 * has finished: a second tap, the arrival of code, or a return to the same page.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { goBack, goTo, openPage } from '#navigation/navigator.ts';
import { useLeaveSignal } from '#navigation/pageContext.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { LazyScreen } from './LazyScreen.tsx';

// In these tests, no animation ends, so a page that was left stays in the document.

const active = { as: 'active-member' };

test('PageStack ignores a second tap on Back while the page moves out', async () => {
  const app = await renderScreen('help', {}, active);
  act(() => goTo('legal', {}));
  await app.see('Legal');
  const back = await app.control('Back');
  await app.user.click(back);
  await app.user.click(back);
  await app.seePage('help');
});

// The left page is still mounted when the code arrives, so only the cancellation in `useScreen`
// keeps `start` from being rendered.
test('PageStack does not start a page when its code arrives after the member has left it', async () => {
  const app = await renderScreen('help', {}, active);
  const start = vi.fn<() => null>(() => null);
  let arrive: (screen: typeof start) => void = () => {};
  const code = new Promise<typeof start>((resolve) => (arrive = resolve));
  // Defined once, outside the component, because `loadOnce` and the effect in `useScreen` tell
  // screens apart by the identity of this function.
  const load = () => code;
  act(() => void openPage(() => <LazyScreen load={load} props={{}} />, {}, {}));
  act(app.back);
  await act(async () => arrive(start));
  expect(start).not.toHaveBeenCalled();
});

test('PageStack restarts a page that returns before it has moved out', async () => {
  const app = await renderScreen('help', {}, active);
  const visits: AbortSignal[] = [];
  const Page = () => {
    // Each render records its signal, so the last entry belongs to the latest render.
    const signal = useLeaveSignal();
    return <PageScaffold title="Visited">{void visits.push(signal)}</PageScaffold>;
  };
  act(() => void openPage(Page, {}, {}));
  await app.see('Visited');
  const opened = currentStack();
  await act(async () => goBack());
  expect(visits.at(-1)!.aborted).toBe(true);
  // The page has the same id as the one moving out, which no longer counts as open. It gets a key
  // with "+" added, and React mounts it anew.
  await act(async () => setStack(opened));
  await app.see('Visited');
  expect(visits.at(-1)!.aborted).toBe(false);
});
