import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Dialogs } from './Dialogs.tsx';
import { dismissDialogs, isDialogOpen } from './openDialog.ts';
import { showAppModal } from './showAppModal.tsx';

test('dismissDialogs keeps a dialog open while its action runs', async () => {
  render(<Dialogs />);
  let finish = () => {};
  const action = () => new Promise<void>((done) => (finish = done));
  act(() => void showAppModal({ title: 'Sure?', buttons: [{ label: 'Delete', action }] }));
  fireEvent.click(screen.getByText('Delete'));
  act(dismissDialogs);
  expect(isDialogOpen()).toBe(true);
  await act(async () => finish());
  expect(isDialogOpen()).toBe(false);
});
