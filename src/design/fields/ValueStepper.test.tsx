/*
 * Tests the stepper's taps, its accelerating hold and a cancelled press under fake timers, and
 * `hintDelay` as a plain function. `show` renders a page that feeds each change back as the new
 * value, which a held button needs to get further than one step.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { hintDelay } from './useHoldHint.ts';
import { ValueStepper } from './ValueStepper.tsx';

beforeEach(() => void vi.useFakeTimers());

const button = (name: string) => screen.getByRole('button', { name });
const value = () => screen.getByRole('status').textContent;

function show(first: number | undefined, scale = { min: 15, max: 995, step: 5 }) {
  const Page = () => {
    const [weight, setWeight] = useState(first);
    return <ValueStepper label="Weight" value={weight} onChange={setWeight} {...scale} />;
  };
  render(<Page />);
}

/** Advances the timers in ticks, so that React can re-render after each one. */
function wait(seconds: number): void {
  for (let tick = 0; tick < seconds * 10; tick++) act(() => void vi.advanceTimersByTime(100));
}

// A value between two stops moves to the neighbouring stop: 17 gives 15 or 20. Above the maximum,
// 5,000 drops to 995, but cannot rise. NaN acts like undefined, so either button selects the
// minimum.
test.each([
  { from: 17, less: '15', more: '20' },
  { from: 20, less: '15', more: '25' },
  { from: 15, less: '15', more: '20' },
  { from: 995, less: '990', more: '995' },
  { from: 5_000, less: '995', more: '5000' },
  { from: undefined, less: '15', more: '15' },
  { from: NaN, less: '15', more: '15' },
])('ValueStepper steps from $from to $less and $more', ({ from, less, more }) => {
  for (const [name, next] of [
    ['Decrease: Weight', less],
    ['Increase: Weight', more],
  ] as const) {
    show(from);
    fireEvent.click(button(name));
    expect(value()).toBe(next);
    // Empties the page, so that the second round finds only its own buttons.
    document.body.replaceChildren();
  }
});

test('ValueStepper steps faster and faster up to the limit while a button is held', () => {
  show(0, { min: 0, max: 40, step: 1 });
  fireEvent.pointerDown(button('Increase: Weight'), { button: 0 });
  wait(0.5 + 1);
  expect(value()).toBe('4');
  // The first 1.5 seconds gave 4 steps, and these 4 seconds give 28.
  wait(4);
  expect(value()).toBe('32');
  fireEvent.pointerUp(button('Increase: Weight'));
  // A browser sends a click after the release. It must not add a step to those of the hold.
  fireEvent.click(button('Increase: Weight'));
  wait(5);
  expect(value()).toBe('32');
  fireEvent.pointerDown(button('Increase: Weight'), { button: 0 });
  wait(20);
  expect(value()).toBe('40');
  fireEvent.click(button('Decrease: Weight'));
  wait(5);
  expect(value()).toBe('39');
});

test('ValueStepper stops when the browser cancels a press, and counts the next tap', () => {
  show(15);
  fireEvent.pointerDown(button('Increase: Weight'), { button: 0 });
  wait(0.7);
  fireEvent.pointerCancel(button('Increase: Weight'));
  wait(5);
  // The press made one step before it was cancelled. No click follows a cancelled press, so the
  // click of the next tap has to count.
  expect(value()).toBe('20');
  fireEvent.pointerDown(button('Increase: Weight'), { button: 0 });
  fireEvent.pointerUp(button('Increase: Weight'));
  fireEvent.click(button('Increase: Weight'));
  expect(value()).toBe('25');
});

// Times are in milliseconds. The last five taps count: if they span at most 2,000, as in the last
// row from 400 to 2,400, the span and the delay add up to 3,000. Four taps, or five within 2,100,
// give no hint.
test.each([
  { taps: [0, 200, 400, 600], delay: undefined },
  { taps: [0, 500, 1_000, 1_500, 2_100], delay: undefined },
  { taps: [0, 200, 400, 600, 800], delay: 2_200 },
  { taps: [0, 400, 800, 1_200, 1_600, 2_400], delay: 1_000 },
])('hintDelay after taps at $taps is $delay ms', ({ taps, delay }) => {
  expect(hintDelay(taps)).toBe(delay);
});
