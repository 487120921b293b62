import { act, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endSession } from './session.ts';
import { sharedState } from './sharedState.ts';

const filters = sharedState(
  { chosen: ['core'] },
  { chose: ({ chosen }, one: string) => ({ chosen: [...chosen, one] }) },
);

const Chosen = () => <p>{filters.use(({ chosen }) => chosen.toReversed()).join(' ')}</p>;

test('pages share the state until the session ends, also through a selector that computes', () => {
  render(<Chosen />);
  act(() => filters.actions.chose('arms'));
  expect(screen.getByText('arms core')).toBeVisible();
  act(endSession);
  expect(screen.getByText('core')).toBeVisible();
});
