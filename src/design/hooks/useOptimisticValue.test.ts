import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { endSession } from '#store/session.ts';
import { useOptimisticValue } from './useOptimisticValue.ts';
import { UserFacingError } from './userFacingError.ts';

/** Renders the same choice in two places. The test decides when the server responds, and how. */
function renderTwice({ isShownAfterSave = false, debounceMs = 0 } = {}) {
  const sent: string[] = [];
  const savedChanges: string[] = [];
  const responses: ((isSaved: boolean) => void)[] = [];
  let savedLevel = 'easy';
  const useLevel = () =>
    useOptimisticValue('level:1', {
      savedValue: savedLevel,
      save: async (next) => {
        sent.push(next);
        if (!(await new Promise<boolean>((resolve) => responses.push(resolve))))
          throw new UserFacingError('Not saved');
        savedLevel = next;
      },
      failure: '',
      onSaved: (next, before) => savedChanges.push(`${before} → ${next}`),
      isShownAfterSave,
      ...(debounceMs > 0 && { debounceMs }),
    });
  const hooks = [renderHook(useLevel), renderHook(useLevel)];
  return {
    sent,
    savedChanges,
    shown: () => hooks.map(({ result }) => result.current[0]),
    choose: (level: string) => act(async () => void hooks[0]!.result.current[1](level)),
    respond: (isSaved: boolean) => act(async () => responses.shift()!(isSaved)),
  };
}

afterEach(() => document.body.replaceChildren());

test('useOptimisticValue shows the last choice immediately, saves it after the first one, and reverts to the first one if that fails', async () => {
  const { sent, savedChanges, shown, choose, respond } = renderTwice();
  for (const level of ['medium', 'hard', 'harder']) await choose(level);
  expect(shown()).toEqual(['harder', 'harder']);
  expect(sent).toEqual(['medium']);
  await respond(true);
  expect(shown()).toEqual(['harder', 'harder']);
  expect(sent).toEqual(['medium', 'harder']);
  await respond(false);
  expect(shown()).toEqual(['medium', 'medium']);
  expect(savedChanges).toEqual(['easy → medium']);
});

test('useOptimisticValue saves a choice once when the member changes it back and forth during the save', async () => {
  const { sent, savedChanges, choose, respond } = renderTwice();
  for (const level of ['hard', 'easy', 'hard']) await choose(level);
  await respond(true);
  await choose('hard');
  expect(sent).toEqual(['hard']);
  expect(savedChanges).toEqual(['easy → hard']);
});

test('useOptimisticValue confirms a debounced choice as soon as it is saved', async () => {
  vi.useFakeTimers();
  const { sent, savedChanges, choose, respond } = renderTwice({ debounceMs: 300 });
  for (const level of ['medium', 'hard']) await choose(level);
  expect(sent).toEqual([]);
  await act(() => vi.advanceTimersByTimeAsync(600));
  expect(sent).toEqual(['hard']);
  await respond(true);
  expect(savedChanges).toEqual(['easy → hard']);
});

test('useOptimisticValue closes its failure message when the member tries again', async () => {
  const { choose, respond } = renderTwice();
  await choose('hard');
  await respond(false);
  expect(document.body.textContent).toContain('Not saved');
  await choose('hard');
  expect(document.body.textContent).toBe('');
  await respond(true);
});

test('useOptimisticValue ignores further choices during the save when isShownAfterSave is set', async () => {
  const { sent, shown, choose, respond } = renderTwice({ isShownAfterSave: true });
  for (const level of ['hard', 'easy']) await choose(level);
  expect(shown()).toEqual(['easy', 'easy']);
  await respond(true);
  expect(shown()).toEqual(['hard', 'hard']);
  expect(sent).toEqual(['hard']);
});

test('useOptimisticValue drops a waiting choice when the member logs out', async () => {
  const { sent, shown, choose, respond } = renderTwice();
  await choose('medium');
  await choose('hard');
  await act(async () => endSession());
  expect(shown()).toEqual(['easy', 'easy']);
  await respond(false);
  expect(sent).toEqual(['medium']);
});
