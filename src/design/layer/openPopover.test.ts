/*
 * Checks that navigation closes a popover and that an inert page refuses a tooltip, through the
 * list of dialogs alone, without rendering.
 */
import { expect, test } from 'vitest';
import { setStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { pageAt } from '#navigation/pages.ts';
import { isDialogOpen } from './openDialog.ts';
import { openPopover } from './openPopover.ts';
import { openTooltip } from './openTooltip.tsx';

const openPage = (url: string) => setStack({ pages: [pageAt(url)], tabs: firstHomeTabs });

test('openPopover closes with its page, and openTooltip does nothing on a covered page', () => {
  const page = document.body.appendChild(document.createElement('section'));
  const button = page.appendChild(document.createElement('button'));
  openPage('/not-found');
  openPopover(button, () => null, { label: 'Menu' });
  // The current place changes, so the popover's stack listener closes it before this call returns.
  openPage('/login');
  expect(isDialogOpen()).toBe(false);
  page.inert = true;
  expect(openTooltip(button, { text: 'Long press to skip faster' })).toBeUndefined();
  page.inert = false;
  // The same call now succeeds, so only `inert` on the parent had prevented it.
  expect(openTooltip(button, { text: 'Long press to skip faster' })).toBeDefined();
});
