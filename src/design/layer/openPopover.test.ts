import { expect, test } from 'vitest';
import { showStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { pageAt } from '#navigation/pages.ts';
import { isDialogOpen } from './openDialog.ts';
import { openHint } from './openHint.tsx';
import { openPopover } from './openPopover.ts';

const openPage = (address: string) => showStack({ pages: [pageAt(address)], tabs: firstHomeTabs });

test('openPopover closes with its page, and openHint does nothing on a covered page', () => {
  const page = document.body.appendChild(document.createElement('section'));
  const button = page.appendChild(document.createElement('button'));
  openPage('/not-found');
  openPopover(button, () => null, { label: 'Menu' });
  openPage('/login');
  expect(isDialogOpen()).toBe(false);
  page.inert = true;
  expect(openHint(button, { text: 'Long press to skip faster' })).toBeUndefined();
  page.inert = false;
  expect(openHint(button, { text: 'Long press to skip faster' })).toBeDefined();
});
