import { expect, test, vi } from 'vitest';
import { caughtErrors } from '#telemetry/errorReports.ts';
import { createStore } from './createStore.ts';

interface Counts {
  readonly total: number;
  readonly seen: readonly number[];
}

const table = {
  add: ({ total }: Counts, count: number) => ({ total: total + count }),
  see: (_state: Counts, seen: readonly number[]) => ({ seen }),
  fail: (): Partial<Counts> => {
    throw new Error('broken');
  },
};
const newStore = () => createStore({ total: 0, seen: [1] } as Counts, table);

test('a store ignores new values that equal the current state', () => {
  const store = newStore();
  const listener = vi.fn<() => void>();
  store.replaceState({ total: 0, seen: [1] }, (_name, one, other) => String(one) === String(other));
  store.subscribe(listener);
  const before = store.getState();
  store.actions.add(0);
  store.actions.see([1]);
  expect(() => store.actions.fail()).toThrow('broken');
  expect(store.getState()).toBe(before);
  expect(listener).not.toHaveBeenCalled();
  store.actions.add(1);
  expect(store.getState().seen).toBe(before.seen);
  expect(listener).toHaveBeenCalledOnce();
});

test('an effect that fails is reported, and does not stop other effects', () => {
  const store = newStore();
  const last = vi.fn<() => void>();
  const failure = new Error('broken');
  store.setEffects([
    {
      names: 'every',
      run: () => {
        throw failure;
      },
    },
    { names: 'every', run: last },
  ]);
  const reported: unknown[] = [];
  const close = caughtErrors.open(({ error }) => reported.push(error));
  store.actions.add(1);
  close();
  expect(last).toHaveBeenCalledOnce();
  expect(reported).toEqual([failure]);
});

test('an effect receives the states of its own action, even if a listener calls another one', () => {
  const store = newStore();
  const totals: (readonly [number, number])[] = [];
  store.subscribe(() => {
    if (store.getState().total === 1) store.actions.add(10);
  });
  store.setEffects([
    { names: ['add'], run: (before, after) => totals.push([before.total, after.total]) },
  ]);
  store.actions.add(1);
  store.actions.see([2]);
  expect(totals).toEqual([
    [1, 11],
    [0, 1],
  ]);
});
