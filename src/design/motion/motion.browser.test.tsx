import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { useSize } from '#design/measure/useSize.ts';
import { nextDrawing } from '../../../tests/byHand.ts';
import { Collapse } from './Collapse.tsx';
import { GestureRegion } from './GestureRegion.tsx';
import { HeroTransition } from './HeroTransition.tsx';

test('GestureRegion reports taps and long presses, and ends a press when the touch is canceled', async () => {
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

test('HeroTransition starts at the position of the image on the previous page', async () => {
  const picture = (left: number, width: number) => (
    <div style={{ position: 'absolute', top: 50, left, width }}>
      <HeroTransition tag="squat">
        <div style={{ height: 40 }} />
      </HeroTransition>
    </div>
  );
  const { rerender } = render(picture(20, 100));
  const pageAbove = (
    <section data-transition="fade" style={{ animation: 'enter 600ms' }}>
      <style>{'@keyframes enter { from { opacity: 0 } }'}</style>
      {picture(0, 400)}
    </section>
  );
  const before = document.querySelector('[data-hero]')!.getBoundingClientRect();
  rerender(
    <>
      {picture(20, 100)}
      {pageAbove}
    </>,
  );
  const copy = document.body.lastElementChild!;
  const [flight, fading] = copy.getAnimations();
  flight!.pause();
  flight!.currentTime = 0;
  const { left, width } = copy.getBoundingClientRect();
  expect([left, width]).toEqual([before.left, before.width]);
  flight!.finish();
  expect(copy.getBoundingClientRect().width).toBe(400);
  fading!.finish();
  await expect.poll(() => copy.isConnected).toBe(false);
});

/** Gets its height only after it has measured itself, like a long text. */
function Measured({ height }: { readonly height: number }) {
  const text = useRef<HTMLParagraphElement>(null);
  const size = useSize(text);
  return <p ref={text} style={{ height: size && height }} />;
}

test('Collapse animates from its current height, even if it closes while it is opening', async () => {
  const content = (isOpen: boolean) => (
    <>
      <Collapse isOpen={isOpen}>
        <Measured key={Number(isOpen)} height={isOpen ? 300 : 100} />
      </Collapse>
      <p>Below</p>
    </>
  );
  const { rerender, container } = render(content(false));
  const box = container.firstElementChild!;
  const at = (share: number) => {
    const [growth] = box.getAnimations();
    growth!.pause();
    growth!.currentTime = share * 200;
    return box.getBoundingClientRect().height;
  };
  const unfold = async (isOpen: boolean) => {
    await nextDrawing();
    rerender(content(isOpen));
    await Promise.resolve();
  };
  await unfold(true);
  expect(at(0)).toBe(100);
  const midway = at(0.3);
  expect(midway).toBeGreaterThan(110);
  expect(at(0.99)).toBeCloseTo(300, 0);
  at(0.3);
  await unfold(false);
  expect(at(0)).toBeCloseTo(midway, 0);
  expect(at(0.99)).toBeCloseTo(100, 0);
});
