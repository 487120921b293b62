/*
 * Tests dialogs, popovers and progress spinners in a browser, with its own focus, key presses and
 * animations. Most tests open a dialog through `open`, which taps a button on a small page and
 * collects the result in a list. An empty list means that the dialog hasn't returned yet,
 * `[undefined]` that it was dismissed, and a list with a value that an action returned it. Tests
 * that need another page below, or two dialogs, render `Dialogs` themselves.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { flushSync } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { goBack } from '#navigation/navigator.ts';
import { byHand } from '../../../tests/byHand.ts';
import type { AppModalSpec } from './AppModalSpec.ts';
import { keepOpen } from './AppModalSpec.ts';
import { Dialogs } from './Dialogs.tsx';
import { openDialog } from './openDialog.ts';
import { openPopover } from './openPopover.ts';
import { showAppModal, withProgress, withProgressOrBack } from './showAppModal.tsx';

/**
 * Locators search anew at each use, so they can be shared and created before anything is rendered.
 */
const dialog = page.getByRole('dialog');
const button = (name: string) => page.getByRole('button', { name });

/** Taps a button that runs the action, on a page that shows dialogs. */
async function tapToRun(action: () => void): Promise<void> {
  render(
    <>
      <AppButton label="Open" onTap={action} />
      <Dialogs />
    </>,
  );
  // The tap gives this button the focus, which a closing dialog can then restore.
  await button('Open').click();
}

/** Opens the dialog. Its result is added to the returned list. */
async function open<Result>(spec: AppModalSpec<Result>) {
  // Returned while still empty and filled later. Returning the promise of the result instead would
  // make `await open()` wait until the dialog closes.
  const results: (Result | undefined)[] = [];
  await tapToRun(() => void showAppModal(spec).then((result) => results.push(result)));
  await expect.element(dialog).toBeVisible();
  return results;
}

test('a dialog keeps the focus inside, returns the result of its button, and restores the focus', async () => {
  const results = await open({
    title: 'Delete workout?',
    message: 'This cannot be undone.',
    buttons: [{ label: 'Delete', action: () => true }, { label: 'Keep' }],
  });
  await expect.element(dialog).toHaveAccessibleName('Delete workout?\nThis cannot be undone.');
  // "Keep" has no action, so it gets the focus although it is the second button.
  await expect.element(button('Keep')).toHaveFocus();
  // Shift and Tab lead back from "Keep" to "Delete", and Enter presses it, which gives `true`.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(results).toEqual([true]);
  await expect.element(button('Open')).toHaveFocus();
});

/**
 * The point 5 pixels from the corner lies outside the dialog. `force` is needed because the page
 * under a modal dialog can't receive clicks itself.
 */
const tapBeside = () =>
  userEvent.click(document.documentElement, { position: { x: 5, y: 5 }, force: true });

test.each([
  ['Escape', { dismiss: () => userEvent.keyboard('{Escape}') }],
  ['Back', { dismiss: async () => goBack() }],
  ['a tap beside it', { dismiss: tapBeside }],
])('%s dismisses a dialog', async (_, { dismiss }) => {
  const results = await open({ title: 'No Internet connection', buttons: [{ label: 'OK' }] });
  await dismiss();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(results).toEqual([undefined]);
});

test('a dialog that is not barrierDismissible ignores a tap beside it, but closes on Escape', async () => {
  const results = await open({ title: 'Workout Reminders', barrierDismissible: false });
  await tapBeside();
  // Still empty after the tap. The Escape below then shows that the dialog can be closed after
  // all.
  expect(results).toEqual([]);
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
});

// When a press and its release hit different elements, the browser sends the click to their
// nearest common ancestor. That can look like a tap beside the dialog, for example after selecting
// text in the field with a sweep that ends too far out.
test('a dialog stays open when a press that begins in it ends beside it', async () => {
  const results = await open({ title: 'Name Your Program', input: { label: 'Name' } });
  const name = page.getByLabelText('Name', { exact: true });
  const beside = { targetPosition: { x: 5, y: 5 }, force: true };
  await userEvent.dragAndDrop(name, document.documentElement, beside);
  expect(results).toEqual([]);
});

// The opacity is that of the second backdrop at the moment it appears: 1 if it takes over from a
// dialog that had darkened the page, 0 if it starts after a popover, which doesn't darken it.
test.each([
  {
    title: 'a question after another one keeps the page dark',
    open: () => openDialog(() => 'Sure?', { label: 'First' }),
    opacity: 1,
  },
  {
    title: 'a question after a menu darkens the page gradually',
    open: () => openPopover(document.body, () => 'Share', { label: 'First' }),
    opacity: 0,
  },
])('$title', async ({ open, opacity }) => {
  render(<Dialogs />);
  const first = open();
  await expect.element(page.getByRole('dialog', { name: 'First' })).toBeVisible();
  first.close();
  // Opened right after the first one closes, and rendered synchronously, so that the opacity is
  // read before a transition has moved it.
  flushSync(() => openDialog(() => 'Really?', { label: 'Second' }));
  const second = document.querySelector('[aria-label=Second]')!;
  expect(Number(getComputedStyle(second, '::backdrop').opacity)).toBe(opacity);
});

// The first tap closes the dialog, and the second one lands while it is fading out. The page
// button fills the whole screen, so a tap that slips through would hit it.
test('a double tap on a dialog button does not tap the page below', async () => {
  const tapPage = vi.fn<() => void>();
  render(
    <>
      <Tappable onTap={tapPage} label="Page" style={{ position: 'fixed', inset: 0 }} />
      <Dialogs />
    </>,
  );
  void showAppModal({ title: 'Error', buttons: [{ label: 'OK' }] });
  await button('OK').dblClick();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(tapPage).not.toHaveBeenCalled();
  // Once the dialog is gone, the page has to react again, and exactly one tap may have been
  // counted.
  await button('Page').click();
  expect(tapPage).toHaveBeenCalledOnce();
});

test('a dialog cannot be closed while its action runs', async () => {
  // The test settles this promise itself, so the action keeps running for as long as the attempts
  // to close need.
  const deleted = byHand<boolean>();
  const results = await open({
    title: 'Delete workout?',
    buttons: [{ label: 'Delete', action: () => deleted.promise }],
  });
  await button('Delete').click();
  await expect.element(page.getByRole('progressbar')).toBeVisible();
  // Pressed twice because a browser may let a page cancel just the first close request, and close
  // the dialog at the second.
  await userEvent.keyboard('{Escape}{Escape}');
  goBack();
  await tapBeside();
  expect(results).toEqual([]);
  deleted.resolve(true);
  await expect.element(dialog).not.toBeInTheDocument();
  expect(results).toEqual([true]);
});

test('a dialog shows an error when its action fails, and the member can try again', async () => {
  // The first call rejects. The default set below applies to later calls, so the second attempt
  // returns `true`.
  const rename = vi.fn<() => Promise<boolean>>().mockRejectedValueOnce(new Error('offline'));
  const results = await open({
    title: 'Name Your Program',
    input: { label: 'Name', initialText: 'Spring' },
    buttons: [{ label: 'Save', action: rename.mockResolvedValue(true) }],
  });
  await button('Save').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Please try again.');
  // The field was hidden while the action ran and has to get the focus back, or the Enter below
  // would do nothing.
  await expect.element(page.getByLabelText('Name', { exact: true })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(results).toEqual([true]);
});

// Three spaces and "Up/down" leave the button disabled. "Taken" passes the check, but its action
// returns `keepOpen`, so "Spring" can follow in the same dialog and is the one result in the list.
test('a dialog accepts only a valid text, and stays open when its action rejects the text', async () => {
  const results = await open({
    title: 'Name Your Program',
    input: { label: 'Name', problemOf: (name) => (name.includes('/') ? 'No slashes' : undefined) },
    buttons: [{ label: 'Create', action: (name) => (name === 'Taken' ? keepOpen : name) }],
  });
  const name = page.getByLabelText('Name', { exact: true });
  await name.fill('   ');
  await expect.element(button('Create')).toBeDisabled();
  await name.fill('Up/down');
  await expect.element(page.getByText('No slashes')).toBeVisible();
  await expect.element(button('Create')).toBeDisabled();
  await name.fill('Taken');
  await button('Create').click();
  await name.fill('Spring');
  await userEvent.keyboard('{Enter}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(results).toEqual(['Spring']);
});

test('withProgressOrBack shows nothing at first, and a tap cannot cancel the task until then', async () => {
  // Never settles, so the signal can only be aborted by the member leaving.
  const task = vi.fn<(left: AbortSignal) => Promise<void>>(() => new Promise(() => {}));
  await tapToRun(() => void withProgressOrBack(task));
  const [left] = task.mock.lastCall!;
  const tapAfter = async (ms: number) => {
    // Sets the animations to a given time instead of waiting, so the result doesn't depend on the
    // speed of the machine.
    for (const animation of dialog.element().getAnimations()) {
      animation.pause();
      animation.currentTime = ms;
    }
    const opacity = Number(getComputedStyle(dialog.element()).opacity);
    await tapBeside();
    return { opacity, isCanceled: left.aborted };
  };
  // At 290 ms the dialog is still transparent, and the tap must not cancel. At 490 ms it is
  // practically opaque, and the same tap aborts the signal. The order matters, because an aborted
  // signal stays aborted.
  expect(await tapAfter(290)).toEqual({ opacity: 0, isCanceled: false });
  expect(await tapAfter(490)).toEqual({ opacity: expect.closeTo(1), isCanceled: true });
});

test('withProgress closes only its own dialog, also when the task fails', async () => {
  const task = byHand<void>();
  let failure: unknown;
  await tapToRun(() => {
    // Keeps the error for the last check, which shows that the caller still gets it after the
    // spinner has closed.
    withProgress(() => task.promise).catch((error: unknown) => (failure = error));
    // Opened while the task runs, so it is the newer dialog. Closing whichever was opened last
    // would remove this one and leave the spinner.
    void showAppModal({ title: 'Opened later' });
  });
  await expect.element(page.getByRole('progressbar')).toBeVisible();
  task.reject(new Error('offline'));
  await expect.element(page.getByRole('progressbar')).not.toBeInTheDocument();
  await expect.element(page.getByText('Opened later')).toBeVisible();
  expect(failure).toEqual(new Error('offline'));
});
