import { useEffect, useEffectEvent, useState } from 'react';
import { isStill } from '#design/motion/isStill.ts';

const DURATION_MS = 450;

/** Counts from 0 up to an amount, and from there on to the next one. */
export function useCountedUp(amount: number): number {
  const [counted, count] = useState(() => (isStill() ? amount : 0));
  const countedSoFar = useEffectEvent(() => counted);
  useEffect(() => {
    const first = countedSoFar();
    const begun = performance.now();
    let frame = requestAnimationFrame(function goOn() {
      const time = isStill() ? 1 : Math.min((performance.now() - begun) / DURATION_MS, 1);
      count(Math.round(amount - (amount - first) * (1 - time) ** 2));
      if (time < 1) frame = requestAnimationFrame(goOn);
    });
    return () => cancelAnimationFrame(frame);
  }, [amount]);
  return counted;
}
