import type { TouchEvent } from 'react';
import { useRef } from 'react';

const MIN_SWIPE = 60;

/** Returns handlers for horizontal swipes: `<div {...useSwipe(goNext, goBack)}>` */
export function useSwipe(onLeft: () => void, onRight: () => void) {
  const start = useRef(0);
  return {
    onTouchStart: ({ touches }: TouchEvent) => {
      start.current = touches[0]!.clientX;
    },
    onTouchEnd: ({ changedTouches, target }: TouchEvent) => {
      if (target instanceof HTMLInputElement) return; // the swipe moves the caret
      const distance = changedTouches[0]!.clientX - start.current;
      if (distance < -MIN_SWIPE) onLeft();
      if (distance > MIN_SWIPE) onRight();
    },
  };
}
