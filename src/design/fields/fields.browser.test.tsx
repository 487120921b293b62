/*
 * Tests the fields in a real browser, since the results depend on its layout, focus handling,
 * native date input and viewport. Most tests render a field, act on it as a member would, and
 * compare the element's state or the full list of callback calls. Where user events cannot produce
 * a situation, such as a composition or a hidden app, the tests send browser commands or replace a
 * getter and dispatch the event themselves.
 */
import '#design/theme/theme.css';
import { fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { SampleField } from '#features/developerTools/gallery/FieldSamples.tsx';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { DateOfBirthField } from './DateOfBirthField.tsx';
import { RatingBar } from './RatingBar.tsx';
import { SearchField } from './SearchField.tsx';
import { withoutEmoji } from './textFilters.ts';
import { TimelineDurationSlider } from './TimelineDurationSlider.tsx';

/**
 * `exact` keeps "Name" from also matching a longer label such as "Username".
 */
const field = (label: string) => page.getByLabelText(label, { exact: true });

// An empty error counts as no error: the helper text stays the description, and the field stays
// valid.
test.each([
  { errorText: undefined, description: 'Three letters or more', isWrong: 'false' },
  { errorText: '', description: 'Three letters or more', isWrong: 'false' },
  { errorText: 'Taken already', description: 'Taken already', isWrong: 'true' },
])(
  'a field with the error $errorText has the description $description',
  async ({ errorText, description, isWrong }) => {
    render(
      <SampleField label="Username" helperText="Three letters or more" errorText={errorText} />,
    );
    await expect.element(field('Username')).toHaveAccessibleDescription(description);
    await expect.element(field('Username')).toHaveAttribute('aria-invalid', isWrong);
  },
);

test('fields have a font size of at least 16 pixels, so that an iPhone does not zoom in', () => {
  // A size that scales with the root font would now come out smaller than its design size, so this
  // shows that the minimum holds.
  document.documentElement.style.fontSize = '12px'; // the member prefers small text
  const { container } = render(
    <>
      <SampleField label="Name" />
      <textarea className="textStyleBody14Regular" />
    </>,
  );
  const fields = Array.from(container.querySelectorAll('input, textarea'));
  const sizes = fields.map((one) => parseFloat(getComputedStyle(one).fontSize));
  // Reset before the check, so that a failure does not leave the small font to the tests that
  // follow.
  document.documentElement.style.fontSize = '';
  expect(sizes).toEqual([16, 16]);
});

test('a password can be shown and hidden without leaving the field', async () => {
  render(<SampleField label="Password" trailingAction="changeObscuration" />);
  await field('Password').click();
  await userEvent.keyboard('  a b');
  // Leading spaces are dropped, but the space inside the password stays.
  await expect.element(field('Password')).toHaveValue('a b');
  await expect.element(field('Password')).toHaveAttribute('type', 'password');
  await page.getByRole('button', { name: 'Show' }).click();
  await expect.element(field('Password')).toHaveAttribute('type', 'text');
  // Typed without another click on the field. It arrives after the "b" only if the button left
  // both the focus and the cursor in place.
  await userEvent.keyboard('c');
  await expect.element(field('Password')).toHaveValue('a bc');
  await page.getByRole('button', { name: 'Hide' }).click();
  await expect.element(field('Password')).toHaveAttribute('type', 'password');
});

test('a filter that removes characters keeps the position of the cursor', async () => {
  render(<SampleField label="Name" text="Leg day" filter={withoutEmoji} />);
  const box = field('Name').element() as HTMLInputElement;
  box.focus();
  // Puts the cursor after "Leg". The emoji is removed again, and the "s" must still land there. A
  // cursor that had jumped to the end would give "Leg days".
  box.setSelectionRange(3, 3);
  await userEvent.keyboard('💪s');
  await expect.element(field('Name')).toHaveValue('Legs day');
});

test('DateOfBirthField accepts a typed date, and reports only complete dates in the past', async () => {
  const pick = vi.fn<(date: string) => void>();
  const Page = () => {
    const [date, setDate] = useState<string | undefined>('2000-12-25');
    return (
      <DateOfBirthField
        label="Born"
        date={date}
        onChange={(next) => {
          pick(next);
          setDate(next);
        }}
      />
    );
  };
  render(<Page />);
  // Tab enters the date input at its first part, the month. The digits then fill month, day and
  // year in turn. 1988 is a leap year, so February 29 exists.
  await userEvent.keyboard('{Tab}02291988');
  await expect.element(page.getByText('02/29/1988')).toBeInTheDocument();
  expect(pick).toHaveBeenLastCalledWith('1988-02-29');
  // While the year is being typed, the native input passes through years such as 0019. The
  // smallest reported year shows that none of these reached `onChange`.
  const years = pick.mock.calls.map(([date]) => Number(date.slice(0, 4)));
  expect(Math.min(...years)).toBeGreaterThanOrEqual(1900);
  // Breaks the complete date. On blur, the field has to return to the last date it reported.
  await userEvent.keyboard('{Backspace}');
  (document.activeElement as HTMLElement).blur();
  await expect.element(page.getByLabelText('Born')).toHaveValue('1988-02-29');
});

test('DateOfBirthField accepts yesterday at the latest', async () => {
  const choose = vi.fn<(date: string) => void>();
  render(<DateOfBirthField label="Date of Birth" date={undefined} onChange={choose} />);
  const yesterday = dayAfter(dayOf(now()), -1);
  // Two days after yesterday is tomorrow, which must not be reported. The mock stores nothing, so
  // `date` stays undefined for both attempts.
  await field('Date of Birth').fill(dayAfter(yesterday, 2));
  await field('Date of Birth').fill(yesterday);
  expect(choose.mock.calls).toEqual([[yesterday]]);
});

test('a disabled field cannot be cleared', async () => {
  render(
    <SampleField label="Email" text="alex@wexal.test" enabled={false} trailingAction="clear" />,
  );
  // The field has a text, so there would be something to clear.
  await expect.element(page.getByRole('button', { name: 'Clear' })).toBeDisabled();
});

test('SearchField reports each new text once, without emoji and surrounding spaces', async () => {
  const search = vi.fn<(text: string) => void>();
  render(<SearchField onChange={search} />);
  const box = page.getByRole('searchbox', { name: 'Search' });
  await box.click();
  // Only the "é" changes the cleaned text. The space before it leaves that text empty, and the
  // space after it is trimmed.
  await userEvent.keyboard(' é ');
  await userEvent.keyboard('💪');
  expect(page.getByRole('button', { name: 'Clear' }).element()).toBeVisible();
  // The filter drops the "€" as well as the emoji, so this adds one report, for the "5".
  await userEvent.keyboard('5€');
  await expect.element(box).toHaveValue(' é 5');
  await page.getByRole('button', { name: 'Clear' }).click();
  // The Clear button disappears along with the text, so the field has to take the focus
  // explicitly.
  await expect.element(box).toHaveFocus();
  expect(search.mock.calls).toEqual([['é'], ['é 5'], ['']]);
});

test('SearchField filters a letter only when its composition has ended', async () => {
  const search = vi.fn<(text: string) => void>();
  render(<SearchField onChange={search} autofocus />);
  const box = page.getByRole('searchbox', { name: 'Search' });
  // Sets an unfinished composition through the DevTools protocol, with the cursor after its first
  // character.
  const compose = (text: string) =>
    cdp().send('Input.imeSetComposition', { text, selectionStart: 1, selectionEnd: 1 });
  await compose('か');
  // The filter would remove this letter, but doing so now would disturb the composition. It stays
  // until `insertText` commits the text, and only then does the one report follow.
  await expect.element(box).toHaveValue('か');
  await cdp().send('Input.insertText', { text: 'かé' });
  await expect.element(box).toHaveValue('é');
  expect(search.mock.calls).toEqual([['é']]);
});

// The viewport grows to 915 in both rows. The 415 pixels from 500 count as a closing keyboard, the
// 80 from 835 do not.
test.each([
  { opened: 'the keyboard', height: 500, keepsFocus: false },
  { opened: 'something smaller', height: 835, keepsFocus: true },
])(
  'when $opened closes, SearchField keeps the focus: $keepsFocus',
  async ({ height, keepsFocus }) => {
    await page.viewport(412, height);
    const tellFocus = vi.fn<(isFocused: boolean) => void>();
    render(<SearchField onChange={() => {}} onFocusChanged={tellFocus} autofocus />);
    // Listens before the viewport changes, because a resize event that came earlier would be
    // missed and the wait would never end.
    const hasResized = new Promise((resolve) => {
      window.visualViewport!.addEventListener('resize', resolve, { once: true });
    });
    await page.viewport(412, 915);
    await hasResized;
    // `autofocus` has already reported true. In the second row that must remain the last call.
    expect(tellFocus).toHaveBeenLastCalledWith(keepsFocus);
  },
);

test.each(['before', 'after'])(
  'SearchField has the focus on return to the app if the keyboard closed %s the app was hidden',
  async (when) => {
    render(<SearchField onChange={() => {}} autofocus />);
    const box = page.getByRole('searchbox');
    // Passing true hides the app, and false brings it back.
    const show = (isHidden: boolean) => {
      vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
      document.dispatchEvent(new Event('visibilitychange'));
    };
    const screen = visualViewport!;
    const resize = (height: number) => {
      vi.spyOn(screen, 'height', 'get').mockReturnValue(height);
      screen.dispatchEvent(new Event('resize'));
    };
    // A visual viewport 300 pixels shorter than the window stands for an open keyboard.
    resize(innerHeight - 300);
    if (when === 'before') resize(innerHeight);
    show(true);
    show(false);
    await new Promise(requestAnimationFrame);
    // In the "after" case the keyboard's resize arrives only now, when the app is already visible
    // again. It must not cost the field its focus.
    resize(innerHeight);
    await expect.element(box).toHaveFocus();
  },
);

test('SearchField loses the focus when a finger scrolls the page, but not when the app scrolls it', async () => {
  render(
    <div data-testid="page" style={{ height: 300, overflow: 'auto' }}>
      <SearchField onChange={() => {}} autofocus />
      <div style={{ height: 900 }} />
    </div>,
  );
  const box = page.getByRole('searchbox');
  const scroller = page.getByTestId('page').element();
  // Each call needs a new `top`. Scrolling to the current position fires no scroll event, and the
  // promise would stay pending.
  const scroll = async (top: number) => {
    const hasScrolled = new Promise((resolve) => {
      scroller.addEventListener('scroll', resolve, { once: true });
    });
    scroller.scrollTo({ top });
    await hasScrolled;
  };
  await scroll(50);
  await expect.element(box).toHaveFocus();
  // Only this touch distinguishes the second scroll from the first, which kept the focus.
  scroller.dispatchEvent(new TouchEvent('touchstart', { bubbles: true }));
  await scroll(100);
  await expect.element(box).not.toHaveFocus();
});

test('Enter moves the focus to the next text field', async () => {
  render(
    <>
      <SampleField label="First" onSubmitted="nextField" />
      <input type="checkbox" />
      <SampleField label="Last" />
    </>,
  );
  await field('First').click();
  await userEvent.keyboard('{Enter}');
  await expect.element(field('Last')).toHaveFocus();
});

test('two fields with the same label each show their own info text', async () => {
  render(
    <>
      <SampleField label="Device" infoText="At home" />
      <SampleField label="Device" infoText="At work" />
      <SampleField label="Device" infoText=" " />
      <Dialogs />
    </>,
  );
  const buttons = page.getByRole('button', { name: 'Info' });
  // The info text of the third field is a single space, so that field gets no button.
  expect(buttons.elements()).toHaveLength(2);
  await buttons.nth(1).click();
  await expect.element(page.getByText('At work')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByText('At work')).not.toBeInTheDocument();
  await buttons.nth(0).click();
  await expect.element(page.getByText('At home')).toBeVisible();
});

test('RatingBar follows the finger, has a minimum of one star, and supports right-to-left layouts', async () => {
  const rate = vi.fn<(rating: number) => void>();
  const { container } = render(<RatingBar label="Workout" rating={3} onChange={rate} />);
  const bar = page.getByRole('group').element();
  const { left, right } = bar.getBoundingClientRect();
  const draw = (clientX: number) => fireEvent.pointerMove(bar, { clientX, buttons: 1 });
  // Both positions outside the bar are clamped, to 1 and to 5. `rating` stays 3 throughout, so
  // each of these marks differs from it and is reported.
  draw(left - 50);
  draw(right + 50);
  container.dir = 'rtl';
  // The position is measured again after the switch of direction. Near the left edge, the share of
  // the bar is now counted from the right, which gives 5.
  draw(bar.getBoundingClientRect().left + 5);
  expect(rate.mock.calls).toEqual([[1], [5], [5]]);
  // A move without a pressed button is only hovering and reports nothing, so the tap on 4 is the
  // only further call.
  fireEvent.pointerMove(bar, { clientX: left, buttons: 0 });
  await page.getByRole('radio', { name: '4' }).click();
  expect(rate.mock.calls.slice(3)).toEqual([[4]]);
});

test('TimelineDurationSlider seeks when the finger is lifted, and immediately for a key', async () => {
  const events: string[] = [];
  const record = (what: string) => (at: unknown) => void events.push(`${what} ${String(at)}`);
  render(
    <TimelineDurationSlider
      label="Position"
      value={60}
      max={120}
      onHold={record('held:')}
      onDrag={() => events.push('dragged')}
      onSeek={(position) => events.push(position > 60 ? 'later' : 'earlier')}
    />,
  );
  const slider = page.getByRole('slider');
  const { width } = slider.element().getBoundingClientRect();
  await slider.click({ position: { x: width - 10, y: 20 } });
  // The press sets the hold before the value changes, so the change counts as a drag. The release
  // then seeks to the dragged position before it ends the hold.
  expect(events).toEqual(['held: true', 'dragged', 'later', 'held: false']);
  await userEvent.keyboard('{Home}');
  expect(events.slice(4)).toEqual(['earlier']);
});
