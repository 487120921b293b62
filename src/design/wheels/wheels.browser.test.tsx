/*
 * Tests the wheels in a real browser, because the results depend on layout, scroll positions and
 * drawing. The show function renders one wheel in a page that holds its value, so a choice travels
 * through onChange into state, and from there back into the value prop and into the output that
 * chosen reads. The tests move the wheel by scrolling, key, drag or prop, then compare the output
 * or the scroll position with a number.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import type { FunctionComponent } from 'react';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { nextDrawing } from '../../../tests/byHand.ts';
import { DurationSelector } from './DurationSelector.tsx';
import { HeightSelector } from './HeightSelector.tsx';
import type { SelectorProps } from './MeasurementSelector.tsx';
import { NumberWheelPicker } from './NumberWheelPicker.tsx';
import { WeightSelector } from './WeightSelector.tsx';

/**
 * Each value equals its index here, 0 to 59, so the page's value can be passed as the index.
 */
const MinutePicker = ({ value = 0, onChange }: SelectorProps) => (
  <NumberWheelPicker
    label="Minutes"
    unitLabel="min"
    values={Array.from({ length: 60 }, (_, minute) => minute)}
    index={value}
    onChange={onChange}
  />
);

const chosen = page.getByRole('status');
const slider = page.getByRole('slider');
/**
 * Looks the element up again on each call, starting from the slider, so it works only after show.
 */
const wheel = () => slider.element().parentElement!.querySelector('[tabindex="-1"]')!;

/** Shows a wheel and its value, and a button that sets the value to 100. */
function show(Wheel: FunctionComponent<SelectorProps>, first: number): void {
  const Page = () => {
    const [value, choose] = useState(first);
    return (
      <div style={{ width: '100%' }}>
        <Wheel value={value} onChange={choose} />
        <output>{value}</output>
        <button onClick={() => choose(100)}>Usual</button>
      </div>
    );
  };
  render(<Page />);
}

// A height step is 10 pixels wide (66 + 100 / 10 = 76), a step of the number wheel 40 pixels high
// (5 + 80 / 40 = 7). The weight and duration rows scroll far past an end and must stop at 0 and
// 300.
test.each([
  { name: 'height', Wheel: HeightSelector, first: 66, by: { left: 100 }, value: 76 },
  { name: 'weight', Wheel: WeightSelector, first: 150, by: { left: -5_000 }, value: 0 },
  { name: 'duration', Wheel: DurationSelector, first: 15, by: { left: 9_000 }, value: 300 },
  { name: 'number', Wheel: MinutePicker, first: 5, by: { top: 80 }, value: 7 },
])('the $name wheel reports a value as soon as it is scrolled to the middle', async (one) => {
  show(one.Wheel, one.first);
  wheel().scrollBy(one.by);
  await nextDrawing();
  // This check doesn't retry: the value must have arrived after a single drawing.
  expect(chosen.element()).toHaveTextContent(String(one.value));
});

test('keys move a wheel by one step, and screen readers read its value', async () => {
  show(HeightSelector, 71);
  const before = wheel().scrollLeft;
  await userEvent.keyboard('{Tab}{ArrowRight}');
  await expect.element(slider).toHaveAttribute('aria-valuetext', '6’ 0”');
  expect(wheel().scrollLeft).toBe(before + 10);
  expect(chosen.element()).toHaveTextContent('72');
});

test('a wheel can be dragged with a mouse, and stops at a value', async () => {
  show(HeightSelector, 66);
  const place = { y: 40, x: 200 };
  await userEvent.dragAndDrop(wheel(), wheel(), {
    sourcePosition: place,
    targetPosition: { ...place, x: 153 },
  });
  // The mouse moves 200 - 153 = 47 pixels to the left, which takes the wheel from 660 to 707. It
  // must then settle on the nearest step, 710, which is the value 71.
  await expect.poll(() => wheel().scrollLeft).toBe(710);
  expect(chosen.element()).toHaveTextContent('71');
});

test('a wheel keeps its value when the page gets narrower, and scrolls when its value prop changes', async () => {
  show(WeightSelector, 150);
  page.getByRole('button').element().parentElement!.style.width = '280px';
  await nextDrawing();
  await nextDrawing();
  expect(chosen.element()).toHaveTextContent('150');
  const before = wheel().scrollLeft;
  await page.getByRole('button').click();
  await nextDrawing();
  expect(chosen.element()).toHaveTextContent('100');
  // The scroll position is proportional to the value, so the ratio holds without knowing the width
  // of a step.
  expect(wheel().scrollLeft / before).toBeCloseTo(100 / 150, 2);
});
