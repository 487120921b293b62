/*
 * Drives the dialog layer with real clicks, touches, keys and scrolling, and checks what depends
 * on layout, focus and the browser's top layer. The open functions add to a list that the dialog
 * module holds outside React, so the tests can call them directly; `Dialogs` has to be rendered
 * for the result to appear. Assertions that depend on rendering, fading or scrolling wait through
 * `expect.element` or `expect.poll`, and plain `expect` reads what is already settled.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ActionMenu } from './ActionMenu.tsx';
import { Dialogs } from './Dialogs.tsx';
import { openSheet } from './openSheet.tsx';
import { openTooltip } from './openTooltip.tsx';
import { showAppModal } from './showAppModal.tsx';
import { showAppSnackBar } from './showAppSnackBar.ts';
import { useFirstHint } from './useFirstHint.ts';

/**
 * A locator is looked up again at each use, so this one also finds dialogs that open later.
 */
const dialog = page.getByRole('dialog');
const button = (name: string) => page.getByRole('button', { name });

test('ActionMenu opens beside its button, runs an action once, and restores the focus', async () => {
  const act = vi.fn<() => void>();
  render(
    <>
      <ActionMenu items={[{ label: 'Share', action: act }]} style={{ marginLeft: 300 }}>
        More
      </ActionMenu>
      <Dialogs />
    </>,
  );
  const more = button('More');
  await more.click();
  await expect.element(more).toHaveAttribute('aria-expanded', 'true');
  const menu = dialog.element().getBoundingClientRect();
  const { right, bottom } = more.element().getBoundingClientRect();
  // The right edges line up, with a gap of 8 pixels: for a button that ends at 360 and 40, the
  // menu's corner is at [360, 48]. The left margin of 300 gives a menu wider than its button room
  // to extend to the left.
  expect([menu.right, menu.top]).toEqual([right, bottom + 8]);
  await button('Share').dblClick();
  expect(act).toHaveBeenCalledOnce();
  await expect.element(more).toHaveFocus();
});

/** Touches an element, and moves the finger down by a distance in pixels. */
function pull(element: Element, distance: number, type: 'touchend' | 'touchcancel'): void {
  const touch = (clientY: number) => new Touch({ identifier: 1, target: element, clientY });
  const send = (kind: string, touches: Touch[]) =>
    element.dispatchEvent(new TouchEvent(kind, { touches, bubbles: true, cancelable: true }));
  send('touchstart', [touch(0)]);
  send('touchmove', [touch(distance)]);
  // No finger is left on the screen, so the list is empty. The length of the swipe can only come
  // from the last `touchmove`.
  send(type, []);
}

test('a sheet follows the finger, and closes only after a long swipe', async () => {
  render(<Dialogs />);
  const sheet = openSheet(() => <p style={{ height: 300 }}>Beginner</p>, { label: 'Level' });
  const content = page.getByText('Beginner');
  await expect.element(content).toBeVisible();
  const closed = vi.fn<() => void>();
  void sheet.result.then(closed);
  // Neither gesture may close the sheet: 20 pixels are too short, and a cancelled touch doesn't
  // count, even after 200.
  pull(content.element(), 20, 'touchend');
  pull(content.element(), 200, 'touchcancel');
  await expect.element(dialog).toHaveStyle({ translate: '0px' });
  expect(closed).not.toHaveBeenCalled();
  pull(content.element(), 200, 'touchend');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(closed).toHaveBeenCalledOnce();
});

test('a snackbar appears above an open dialog, and is part of the dialog for screen readers', async () => {
  render(<Dialogs />);
  void showAppModal({ title: 'Name Your Program', buttons: [{ label: 'Create' }] });
  await expect.element(dialog).toBeVisible();
  showAppSnackBar('Could not save');
  await expect.element(dialog.getByRole('alert')).toHaveTextContent('Could not save');
  // The text can occur twice, in the alert inside the dialog and in the visible snackbar. The last
  // one in the document is the visible one.
  const seen = page.getByText('Could not save').elements().at(-1)!;
  const { top } = seen.getBoundingClientRect();
  expect(seen.matches(':popover-open')).toBe(true);
  expect(top).toBeGreaterThan(0);
});

test('only one tooltip is open at a time, and a tap anywhere closes it', async () => {
  const answers: boolean[] = [];
  render(
    <>
      <p>Sets</p>
      <Dialogs />
    </>,
  );
  const anchor = page.getByText('Sets').element();
  const offer = (text: string) => answers.push(openTooltip(anchor, { text }) !== undefined);
  // The first tooltip is in the list of dialogs as soon as the call returns, so the second offer
  // is refused even if nothing has rendered yet.
  offer('Long press to skip faster');
  offer('Ask me anything');
  expect(answers).toEqual([true, false]);
  await page.getByText('Long press to skip faster').click();
  await expect.element(dialog).not.toBeInTheDocument();
  offer('Ask me anything');
  await expect.element(page.getByText('Ask me anything')).toBeVisible();
  const close = page.getByRole('button', { name: 'Close' });
  await expect.element(close).toHaveFocus();
  await expect.element(close).toHaveAccessibleDescription('Ask me anything');
  // The close button has no handler of its own: Enter produces a click that bubbles to the bubble
  // around it.
  await userEvent.keyboard('{Enter}');
  await expect.element(dialog).not.toBeInTheDocument();
});

test('a tooltip stays beside its element while the page scrolls', async () => {
  render(
    <div style={{ height: 3_000, paddingTop: 300 }}>
      <p>Sets</p>
      <Dialogs />
    </div>,
  );
  const anchor = page.getByText('Sets').element();
  openTooltip(anchor, { text: 'Tap to see them', side: 'below' });
  await expect.element(dialog).toBeVisible();
  const distance = () =>
    dialog.element().getBoundingClientRect().top - anchor.getBoundingClientRect().bottom;
  // If the anchor ends at 320 and the tooltip starts at 328, the distance is 8. After scrolling by
  // 150 the anchor ends at 170, so a tooltip that stayed at 328 would be 158 away.
  const before = distance();
  scrollTo(0, 150);
  await expect.poll(() => scrollY).toBe(150);
  await expect.poll(distance).toBe(before);
  await page.getByText('Tap to see them').click();
  // The tests of a file share one page, so the scroll position would carry over to the next test.
  scrollTo(0, 0);
});

// The two cases need different lookups: from the text, the button is an ancestor; from the parent,
// it is a descendant.
test.each([
  ['tooltip at its text', { isInside: true }],
  ['tooltip at its parent', { isInside: false }],
])(
  'a tap on a button closes its first tooltip and activates the button: %s',
  async (_, { isInside }) => {
    const open = vi.fn<() => void>();
    function Sample() {
      const explained = useRef<HTMLSpanElement>(null);
      useFirstHint(explained, { text: 'See your clips here' });
      return (
        <span ref={isInside ? undefined : explained}>
          <button type="button" style={{ padding: 20 }} onClick={open}>
            <span ref={isInside ? explained : undefined}>Movements</span>
          </button>
        </span>
      );
    }
    render(
      <>
        <Sample />
        <Dialogs />
      </>,
    );
    await expect.element(page.getByText('See your clips here')).toBeVisible();
    await dialog.click({ force: true, position: { x: 10, y: -20 } }); // on the button's edge
    await expect.element(dialog).not.toBeInTheDocument();
    // The forwarded click passes the same window listener again, but has the coordinates 0, 0.
    // These aren't inside the button, so it isn't forwarded twice.
    expect(open).toHaveBeenCalledOnce();
  },
);
