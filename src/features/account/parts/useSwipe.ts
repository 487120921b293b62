import type { TouchEvent } from 'react';
import { useRef } from 'react';

const FAR = 60;

/** For a finger that is drawn sideways, as if it moved the page: `<div {...useSwipe(goOn, goBack)}>` */
export function useSwipe(onLeft: () => void, onRight: () => void) {
  const start = useRef(0);
  return {
    onTouchStart: ({ touches }: TouchEvent) => {
      start.current = touches[0]!.clientX;
    },
    onTouchEnd: ({ changedTouches, target }: TouchEvent) => {
      if (target instanceof HTMLInputElement) return; // there it moves in the text
      const way = changedTouches[0]!.clientX - start.current;
      if (way < -FAR) onLeft();
      if (way > FAR) onRight();
    },
  };
}
