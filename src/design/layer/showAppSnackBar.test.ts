/*
 * Shows a snackbar outside of any component and changes the stack directly, to check which page
 * changes close it.
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { setStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { pageAt } from '#navigation/pages.ts';
import { showAppSnackBar } from './showAppSnackBar.ts';

const open = (url: string) => setStack({ pages: [pageAt(url)], tabs: firstHomeTabs });

test('a snackbar closes when the next page opens, but stays on a page that opens at the same time', async () => {
  const isThere = () => screen.queryByText('Not saved') !== null;
  showAppSnackBar('Not saved');
  open('/not-found');
  // The snackbar follows the stack only from its own zero timeout, which was set earlier and so
  // runs before this one.
  await new Promise((resolve) => setTimeout(resolve));
  expect(isThere()).toBe(true);
  open('/login');
  expect(isThere()).toBe(false);
});
