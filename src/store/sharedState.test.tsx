/*
 * Renders small components on one shared store to check its reset at log-out and which changes
 * re-render a reader. Both tests use the same `filters`, and the second leaves `legs` and
 * `shortest` in it, so the first one has to run before it.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endSession } from './session.ts';
import { createSharedStore } from './sharedState.ts';

const filters = createSharedStore(
  { chosen: ['core'], sorting: 'newest' },
  {
    chose: ({ chosen }, one: string) => ({ chosen: [...chosen, one] }),
    sorted: (_state, sorting: string) => ({ sorting }),
  },
);

/**
 * `toReversed()` returns a new array on each call, so this also covers selectors whose result is
 * never identical.
 */
const Chosen = () => <p>{filters.use(({ chosen }) => chosen.toReversed()).join(' ')}</p>;

test('createSharedStore keeps its state until log-out, and supports selectors that compute a value', () => {
  render(<Chosen />);
  act(() => filters.actions.chose('arms'));
  expect(screen.getByText('arms core')).toBeVisible();
  act(endSession);
  expect(screen.getByText('core')).toBeVisible();
});

test('createSharedStore re-renders only components that read a changed field', () => {
  const drawn: string[] = [];
  function Reader({ name, read }: { name: string; read: (state: { sorting: string }) => unknown }) {
    filters.use(read);
    drawn.push(name);
    return null;
  }
  render(
    <>
      <Reader name="one field" read={({ sorting }) => [sorting]} />
      <Reader name="everything" read={(state) => state} />
    </>,
  );
  // Drops the names from the first render, so that only re-renders are counted.
  drawn.length = 0;
  act(() => filters.actions.chose('legs'));
  expect(drawn).toEqual(['everything']);
  act(() => filters.actions.sorted('shortest'));
  // The list isn't cleared in between: its first entry is still from `chose`, and `sorted` adds
  // the other two.
  expect(drawn).toEqual(['everything', 'one field', 'everything']);
});
