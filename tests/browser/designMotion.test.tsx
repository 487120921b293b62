import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { GestureRegion } from '#design/motion/GestureRegion.tsx';

test('a story hears taps and long presses, and no press goes on after the finger was taken away', async () => {
  const heard = vi.fn<(what: unknown) => void>();
  render(
    <GestureRegion onTap={heard} onHold={heard}>
      <p style={{ height: 200 }}>Your Year</p>
    </GestureRegion>,
  );
  const story = page.getByText('Your Year').element();
  const { left, top } = story.getBoundingClientRect();
  const finger = (type: string, x = 30, isPrimary = true) => {
    const at = { clientX: left + x, clientY: top + 40 };
    story.dispatchEvent(new PointerEvent(type, { ...at, isPrimary, bubbles: true }));
  };
  finger('pointerdown');
  finger('pointerdown', 90, false);
  finger('pointerup', 90, false);
  finger('pointerup');
  expect(heard.mock.calls).toEqual([[{ x: 30, y: 40 }]]);
  finger('pointerdown');
  finger('pointerup', 200); // a swipe
  expect(heard).toHaveBeenCalledOnce();
  finger('pointerdown');
  await expect.poll(() => heard.mock.lastCall).toEqual([true]);
  finger('pointercancel');
  expect(heard.mock.lastCall).toEqual([false]);
});
