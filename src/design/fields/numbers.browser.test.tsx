/*
 * Tests three fields that turn input into a value: a date, a rating and a position in a video. The
 * date is fed back through state, as typing continues from it, while the other two keep a fixed
 * value, so that each action starts from the same point. Comparing whole call lists also catches a
 * report too many.
 */
import '#design/theme/theme.css';
import { fireEvent, render } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { DateOfBirthField } from './DateOfBirthField.tsx';
import { RatingBar } from './RatingBar.tsx';
import { TimelineDurationSlider } from './TimelineDurationSlider.tsx';

test('DateOfBirthField accepts a typed date, and reports only complete dates in the past', async () => {
  const pick = vi.fn<(date: string) => void>();
  const Page = () => {
    const [date, setDate] = useState<string | undefined>('2000-12-25');
    return (
      <DateOfBirthField
        label="Born"
        date={date}
        onChange={(next) => {
          // Recorded before the state changes, so `pick` sees every date the field reports,
          // including any from a half-typed year.
          pick(next);
          setDate(next);
        }}
      />
    );
  };
  render(<Page />);
  await userEvent.keyboard('{Tab}02291988');
  await expect.element(page.getByText('02/29/1988')).toBeInTheDocument();
  expect(pick).toHaveBeenLastCalledWith('1988-02-29');
  const years = pick.mock.calls.map(([date]) => Number(date.slice(0, 4)));
  expect(Math.min(...years)).toBeGreaterThanOrEqual(1900);
  await userEvent.keyboard('{Backspace}');
  (document.activeElement as HTMLElement).blur();
  // Leaving the field with an incomplete date restores the last complete one.
  await expect.element(page.getByLabelText('Born')).toHaveValue('1988-02-29');
});

test('RatingBar follows the finger, has a minimum of one star, and supports right-to-left layouts', async () => {
  const rate = vi.fn<(rating: number) => void>();
  const { container } = render(<RatingBar label="Workout" rating={3} onChange={rate} />);
  const bar = page.getByRole('group').element();
  const { left, right } = bar.getBoundingClientRect();
  // `buttons: 1` marks the main button or a touching finger. Without it, the bar ignores the move.
  const draw = (clientX: number) => fireEvent.pointerMove(bar, { clientX, buttons: 1 });
  draw(left - 50);
  draw(right + 50);
  container.dir = 'rtl';
  draw(bar.getBoundingClientRect().left + 5);
  expect(rate.mock.calls).toEqual([[1], [5], [5]]);
  fireEvent.pointerMove(bar, { clientX: left, buttons: 0 });
  // "4" matches as a part of the radio button's longer name.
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
  // Ten pixels from the right end is well past the middle, where 60 of 120 lies, hence "later".
  await slider.click({ position: { x: width - 10, y: 20 } });
  expect(events).toEqual(['held: true', 'dragged', 'later', 'held: false']);
  // No pointer is down, so the change skips the drag and seeks directly to 0.
  await userEvent.keyboard('{Home}');
  expect(events.slice(4)).toEqual(['earlier']);
});
