import { useEffect, useEffectEvent, useState } from 'react';
import { prefersReducedMotion } from '#design/motion/reducedMotion.ts';

const DURATION_MS = 450;

/** Animates a number from 0 to the amount, and later from the old amount to a new one. */
export function useCountedUp(amount: number): number {
  const [counted, count] = useState(() => (prefersReducedMotion() ? amount : 0));
  const countedSoFar = useEffectEvent(() => counted);
  useEffect(() => {
    const first = countedSoFar();
    const startedAt = performance.now();
    let frame = requestAnimationFrame(function update() {
      const time = prefersReducedMotion()
        ? 1
        : Math.min((performance.now() - startedAt) / DURATION_MS, 1);
      count(Math.round(amount - (amount - first) * (1 - time) ** 2));
      if (time < 1) frame = requestAnimationFrame(update);
    });
    return () => cancelAnimationFrame(frame);
  }, [amount]);
  return counted;
}
