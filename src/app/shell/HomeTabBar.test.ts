import { render, screen } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { createElement } from 'react';
import { expect, test, vi } from 'vitest';
import { HomeTabBar } from './HomeTabBar.tsx';

test('HomeTabBar ignores a second tap on a tab that has not rendered yet', async () => {
  const onError = vi.fn<(event: ErrorEvent) => void>((event) => event.preventDefault());
  addEventListener('error', onError, { once: true });
  render(createElement(HomeTabBar, { current: 'explore' }));
  await userEvent.click(screen.getByRole('button', { name: 'Explore' }));
  expect(onError).not.toHaveBeenCalled();
});
