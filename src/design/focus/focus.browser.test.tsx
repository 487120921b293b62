/*
 * Checks in a real browser where the focus goes, and what scrolls with it, when members press
 * keys, when elements vanish or move, and when pages open. Helpers such as `keepFocusInSight` and
 * `ignoreHeldKeys` listen on the whole window, so a test installs them before its key presses and
 * ends them with the function they return. Otherwise they would also act in the tests that follow.
 */
import '#design/theme/theme.css';
import { fireEvent, render } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { useRef, useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { BackAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { showAppModal, withProgress } from '#design/layer/showAppModal.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { SampleField } from '#features/developerTools/gallery/FieldSamples.tsx';
import { nextDrawing } from '../../../tests/byHand.ts';
import { focusOnceDrawn } from './focusOn.ts';
import { ignoreHeldKeys } from './ignoreHeldKeys.ts';
import { keepFocusInSight } from './keepFocusInSight.ts';
import { tabPastScrollers } from './tabPastScrollers.ts';
import { useFocusOnTop } from './useFocusOnTop.ts';

const button = page.getByRole('button');
const doNothing = () => {};
const names = Array.from({ length: 20 }, (_, index) => `Field ${index + 1}`);

const Page = (props: ComponentProps<typeof PageScaffold>) => (
  <div style={{ height: 600 }}>
    <PageScaffold {...props} />
  </div>
);

test('a button that is disabled by a key press keeps the focus until the member leaves it', async () => {
  const act = vi.fn<() => void>();
  const reach = vi.fn<() => void>();
  function Step() {
    const [isDone, finish] = useState(false);
    // The mock is set on each render because `finish` exists only inside the component. Calling it
    // takes `onTap` away, which disables the button while it has the focus.
    act.mockImplementation(() => finish(true));
    return <Tappable label="More" onTap={isDone ? undefined : act} onFocus={reach} />;
  }
  render(<Step />);
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(button).toHaveAttribute('aria-disabled', 'true');
  expect(reach).toHaveBeenCalledTimes(1);
  // This only dispatches the event: the button is still the active element, so the next Enter
  // reaches it and must not call `act` again.
  fireEvent.focusOut(button.element()); // as if the window lost the focus
  await userEvent.keyboard('{Enter}');
  await expect.element(button).toHaveFocus();
  expect(act).toHaveBeenCalledTimes(1);
  // `aria-disabled` stands in for the real `disabled` attribute until the focus has moved on.
  await userEvent.keyboard('{Tab}');
  await expect.element(button).toBeDisabled();
});

test('the focus moves to the next element when a key press removes a card', async () => {
  function Cards() {
    const [isClosed, close] = useState(false);
    return (
      <>
        <Tappable label="Before" onTap={() => {}} />
        {!isClosed && (
          <div>
            <Tappable label="Close" onTap={() => close(true)} />
            <Tappable label="More" onTap={() => {}} />
          </div>
        )}
        <Tappable label="After" onTap={() => {}} />
      </>
    );
  }
  render(<Cards />);
  // The second Tab reaches Close. Enter removes the whole card, including More, so After is the
  // next button that still exists.
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(page.getByRole('button', { name: 'After' })).toHaveFocus();
});

test('tabPastScrollers skips scrollable elements, unless nothing inside can have the focus', async () => {
  onTestFinished(tabPastScrollers());
  const { container } = render(
    <>
      <div style={{ overflow: 'auto hidden' }}>
        <Tappable label="Card" onTap={doNothing} />
      </div>
      <div style={{ overflow: 'auto' }}>Terms</div>
      <div>
        <Tappable label="Back" onTap={doNothing} />
      </div>
    </>,
  );
  await userEvent.keyboard('{Tab}');
  const stops = Array.from(container.children, (element) => element.getAttribute('tabindex'));
  // Only the first element loses its tab stop, because its card can take the focus instead. The
  // terms have nothing to focus inside, so their scroller must stay reachable for keys to scroll
  // it. The last element doesn't scroll.
  expect(stops).toEqual(['-1', null, null]);
});

test('a held key does not press the next button when the first one is removed', async () => {
  onTestFinished(ignoreHeldKeys());
  function Rows() {
    const [names, setNames] = useState(['First', 'Second', 'Third']);
    const remove = (name: string) => setNames((before) => before.filter((one) => one !== name));
    return names.map((name) => <Tappable key={name} label={name} onTap={() => remove(name)} />);
  }
  render(<Rows />);
  // `>3/` sends three keydown events before the key is released. The first removes a row, and the
  // other two are repeats that arrive at Second, where they must be ignored. The separate Enter
  // below isn't a repeat, so it works there.
  await userEvent.keyboard('{Tab}{Enter>3/}');
  await expect.element(page.getByRole('button', { name: 'Second' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('button', { name: 'Third' })).toHaveFocus();
});

/** A page with rows. Each row has a menu that removes it in the given way. */
function Rows({ remove }: { readonly remove: (take: () => void) => unknown }) {
  const frame = useRef<HTMLElement>(null);
  const [names, setNames] = useState(['First', 'Second', 'Third']);
  useFocusOnTop(frame, true);
  // The updater form matters: `take` may run long after the render that created it, once a dialog
  // has closed, and must filter the list as it is then.
  const take = (name: string) => setNames((before) => before.filter((one) => one !== name));
  return (
    <section ref={frame} data-frame tabIndex={-1}>
      {names.map((name) => (
        <ActionMenu
          key={name}
          items={[{ label: 'Delete', action: () => void remove(() => take(name)) }]}
        >
          {name}
        </ActionMenu>
      ))}
    </section>
  );
}

// Two presses open the menu and choose Delete. The dialog needs a third one for its button.
test.each([
  { how: 'at once', presses: 2, remove: (take: () => void) => take() },
  {
    how: 'after a dialog, while a spinner is shown',
    presses: 3,
    remove: async (take: () => void) => {
      await showAppModal({ title: 'Really?', buttons: [{ label: 'Yes' }] });
      // Waiting on both sides of `take` makes the row vanish while `withProgress` is still
      // running, not before it starts or as it ends.
      await withProgress(async () => {
        await nextDrawing();
        take();
        await nextDrawing();
      });
    },
  },
])(
  'the focus moves to the next row when a row is deleted by keyboard: $how',
  async ({ presses, remove }) => {
    render(
      <>
        <Rows remove={remove} />
        <Dialogs />
      </>,
    );
    await userEvent.keyboard('{Tab}{Tab}');
    for (let press = 0; press < presses; press++) {
      await userEvent.keyboard('{Enter}');
      // Lets the menu or dialog that a press opens appear before the next Enter, which would
      // otherwise go to the wrong element.
      await nextDrawing();
    }
    await expect.element(page.getByRole('button', { name: 'Second' })).not.toBeInTheDocument();
    await expect.element(page.getByRole('button', { name: 'Third' })).toHaveFocus();
  },
);

test('a page does not scroll when the focus returns to its header or bottom bar', async () => {
  const stop = keepFocusInSight();
  render(
    <Page
      title="Profile"
      leftAction={<BackAction />}
      bottom={<AppButton label="Save" onTap={doNothing} />}
    >
      <div style={{ flex: 'none', height: 3000 }} />
    </Page>,
  );
  const main = page.getByRole('main').element();
  // Any key makes `keepFocusInSight` treat the member as a keyboard user, and Shift does so
  // without moving the focus. Otherwise it could return before its scrolling code, and the test
  // would prove nothing.
  await userEvent.keyboard('{Shift}');
  main.scrollTop = 700;
  for (const name of ['Save', 'Back']) {
    page.getByRole('button', { name }).element().focus();
    expect(main.scrollTop).toBe(700);
  }
  stop();
});

test('keepFocusInSight scrolls rows and lists so that the focused card is visible', async () => {
  const stop = keepFocusInSight();
  const cards = (name: string) => ['first', 'second', 'third'].map((at) => `${name}, ${at}`);
  render(
    <Page title="Workouts">
      <div style={{ position: 'sticky', top: 'var(--barHeight)', zIndex: 1 }}>
        <SampleField label="Search" />
      </div>
      {names.map((name) => (
        <ContentRow key={name}>
          {cards(name).map((card) => (
            <button key={card} type="button" style={{ height: 90 }}>
              {card}
            </button>
          ))}
        </ContentRow>
      ))}
    </Page>,
  );
  // Starts at the last card and walks backwards, so that cards come into view from the top, where
  // the search field can cover them, and from the left of each row.
  const [last, ...others] = names.flatMap(cards).toReversed();
  page.getByRole('button', { name: last! }).element().focus();
  for (const card of others) {
    await userEvent.tab({ shift: true });
    const button = page.getByRole('button', { name: card });
    await expect.element(button).toHaveFocus();
    const { left, right, top } = button.element().getBoundingClientRect();
    expect(left).toBeGreaterThanOrEqual(0);
    expect(right).toBeLessThanOrEqual(innerWidth);
    const search = page.getByLabelText('Search').element().getBoundingClientRect();
    // If the field ends at 120 and a card's top is at 100, the page scrolls by 100 - 120 - 8 =
    // -28, which puts the card at 128.
    expect(top).toBeGreaterThanOrEqual(search.bottom);
  }
  stop();
});

test('focusOnceDrawn scrolls to an element that has the focus but moved out of view', async () => {
  const List = ({ index }: { readonly index: number }) => (
    <Page title="Blocks">
      {names.with(index, 'Moved').map((name) => (
        <AppButton key={name} label={name} onTap={doNothing} />
      ))}
    </Page>
  );
  const list = render(<List index={0} />);
  const moved = page.getByRole('button', { name: 'Moved' });
  (moved.element() as HTMLElement).focus();
  list.rerender(<List index={19} />);
  // Confirms that the button has really left the view, so that the last check can only pass
  // through a scroll.
  await expect.element(moved).not.toBeInViewport();
  focusOnceDrawn(() => moved.element() as HTMLElement);
  await expect.element(moved).toBeInViewport({ ratio: 1 });
});

test('keys scroll a page that has just opened', async () => {
  const stop = keepFocusInSight();
  render(
    <section data-frame tabIndex={-1}>
      <Page title="Terms">
        <p style={{ height: 2_000 }} />
      </Page>
    </section>,
  );
  // Focuses the frame as a whole, as on a new page. `keepFocusInSight` hands the focus to `main`
  // during the keydown event, before the browser scrolls for that key.
  document.querySelector('section')!.focus();
  await userEvent.keyboard('{PageDown}');
  await expect.poll(() => page.getByRole('main').element().scrollTop).toBeGreaterThan(0);
  stop();
});

test('the focus ring appears only when the member uses the keyboard', async () => {
  const stop = keepFocusInSight();
  render(['Open', 'First', 'Second'].map((name) => <button key={name}>{name}</button>));
  const [open, first, second] = page.getByRole('button').elements() as HTMLElement[];
  // The click marks the member as a pointer user, so the ring forced below is removed by a blur
  // and a second focus call. Tab later switches back to keyboard use, and the ring stays.
  await userEvent.click(open!);
  first!.focus({ focusVisible: true }); // like Safari after a tap
  expect(document.activeElement).toBe(first);
  expect(first!.matches(':focus-visible')).toBe(false);
  await userEvent.tab();
  expect(second!.matches(':focus-visible')).toBe(true);
  stop();
});

test('a browser that shows the focus ring anyway gets only one more focus call', async () => {
  const stop = keepFocusInSight();
  render(['Open', 'First'].map((name) => <button key={name}>{name}</button>));
  const [open, first] = page.getByRole('button').elements() as HTMLElement[];
  await userEvent.click(open!);
  const focus = vi.spyOn(first!, 'focus').mockImplementation(() => {
    // Calls the prototype's method because `first.focus` is now the mock itself. It forces the
    // ring even when asked to hide it, so each call triggers the handler again, and only its
    // `isHidingRing` flag ends the loop after two calls.
    HTMLElement.prototype.focus.call(first, { focusVisible: true });
  });
  first!.focus();
  expect(document.activeElement).toBe(first);
  expect(focus).toHaveBeenCalledTimes(2);
  stop();
});

test('a field that gets the focus scrolls out from behind the bottom bar', async () => {
  const buttons = ['Save', 'Undo', 'Delete'].map((label) => (
    <AppButton key={label} label={label} onTap={doNothing} />
  ));
  render(
    <Page title="Profile" bottom={buttons}>
      {names.map((name) => (
        <SampleField key={name} label={name} />
      ))}
    </Page>,
  );
  // One measurement is enough, because the bar stays in place while the fields scroll behind it.
  const save = page.getByRole('button', { name: 'Save' }).element().getBoundingClientRect();
  for (const name of names) {
    await userEvent.tab();
    // Without `exact`, `Field 1` would also match `Field 10` to `Field 19`.
    const field = page.getByLabelText(name, { exact: true });
    await expect.element(field).toHaveFocus();
    expect(field.element().getBoundingClientRect().bottom).toBeLessThan(save.top);
  }
});
