/*
 * Runs in a real browser, because text widths, font loading and resize observers need a layout.
 * The tests share the measurer and the sample line that `useMeasureText` keeps at module level.
 */
import '#design/theme/theme.css';
import monaSans from '@fontsource-variable/mona-sans/files/mona-sans-latin-wdth-normal.woff2?url';
import { render, renderHook } from '@testing-library/react';
import { useRef } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { measure } from './measure.ts';
import { useMeasureText } from './useMeasureText.ts';
import { useSize } from './useSize.ts';

const root = document.documentElement;
afterEach(() => root.removeAttribute('style'));

test('useMeasureText measures again when the font has loaded or the text size changes', async () => {
  const { result } = renderHook(useMeasureText);
  // Remembers the current function before it first waits, so call this right after the change. A
  // new function means that the sample line has changed its width.
  const nextMeasurer = async () => {
    const last = result.current;
    await expect.poll(() => result.current).not.toBe(last);
  };
  const font = new FontFace('Mona Sans Variable', `url(${monaSans})`);
  document.fonts.add(await font.load());
  await nextMeasurer();

  const widthOf = (largest?: number) =>
    result.current('12,345 lbs', 'textStyleRegular11', largest).width;
  const before = widthOf();
  root.style.fontSize = '200%';
  await nextMeasurer();
  expect(widthOf() / before).toBeCloseTo(2, 1);
  // The limit of 1px holds at 200% too, so the width is still the one from before.
  expect(widthOf(1)).toBe(before);
  document.fonts.delete(font);
});

// The text differs from the one in the test above, so its size can't be known already.
test('useMeasureText measures a text once for all components', () => {
  const ask = vi.spyOn(measure, 'text');
  const widths = [1, 2].map(
    () => renderHook(useMeasureText).result.current('1,234 lbs', 'textStyleRegular11').width,
  );
  expect(widths[0]).toBeGreaterThan(0);
  expect(widths[1]).toBe(widths[0]);
  // The second component gets the same measurer, which finds the size under its key of style,
  // limit and text.
  expect(ask).toHaveBeenCalledOnce();
});

test('useSize returns the size of an element, and updates it', async () => {
  function Chart({ width }: { readonly width: number }) {
    const box = useRef<HTMLDivElement>(null);
    const size = useSize(box);
    return (
      <div ref={box} style={{ width, height: 20 }}>
        {size && `${size.width} x ${size.height}`}
      </div>
    );
  }
  const { container, rerender } = render(<Chart width={100} />);
  expect(container).toHaveTextContent('100 x 20');
  rerender(<Chart width={150} />);
  // The first size is there right after rendering, but an update arrives later, so this polls.
  await expect.poll(() => container.textContent).toBe('150 x 20');
});
