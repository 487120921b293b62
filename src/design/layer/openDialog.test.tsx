/*
 * Checks when dialogs count as closed: during a running action, after a dismissal, before a
 * follow-up question and at logout.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endSession } from '#store/session.ts';
import { Dialogs } from './Dialogs.tsx';
import { dialogsClosed, dismissDialogs, isDialogOpen } from './openDialog.ts';
import { showAppModal } from './showAppModal.tsx';

test('dismissDialogs keeps a dialog open while its action runs', async () => {
  render(<Dialogs />);
  let finish = () => {};
  // Stays pending until the test calls `finish`, which keeps the dialog busy.
  const action = () => new Promise<void>((done) => (finish = done));
  act(() => void showAppModal({ title: 'Sure?', buttons: [{ label: 'Delete', action }] }));
  fireEvent.click(screen.getByText('Delete'));
  act(dismissDialogs);
  expect(isDialogOpen()).toBe(true);
  await act(async () => finish());
  expect(isDialogOpen()).toBe(false);
});

function closeAndAskAgain(): void {
  dismissDialogs();
  // The microtask runs before the timer with which `dialogsClosed` checks again, so that check
  // already finds the third dialog.
  queueMicrotask(() => void showAppModal({ title: 'Third' }));
}

test.each([
  ['resolves when the member closes the last dialog', dismissDialogs, 1],
  ['waits for a dialog that follows the last one', closeAndAskAgain, 0],
  ['never resolves when the member logs out', endSession, 0],
])('dialogsClosed %s', async (_what, close, times) => {
  const continued = vi.fn<() => void>();
  const dialogs = ['First', 'Second'].map((title) => showAppModal({ title }));
  void dialogsClosed().then(continued);
  close();
  await Promise.all(dialogs);
  // The check's timer was set earlier with the same delay, so it has run when this one fires.
  await new Promise((resolve) => setTimeout(resolve));
  expect(continued).toHaveBeenCalledTimes(times);
});
