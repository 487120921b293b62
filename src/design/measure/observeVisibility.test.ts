import { expect, test, vi } from 'vitest';
import { observeVisibility } from './observeVisibility.ts';

test('observeVisibility reports the latest of several changes', () => {
  const changes = [{ isIntersecting: false }, { isIntersecting: true }];
  class LateObserver {
    observe: () => void;
    constructor(tell: (entries: typeof changes) => void) {
      this.observe = () => tell(changes);
    }
  }
  vi.stubGlobal('IntersectionObserver', LateObserver);
  const told: boolean[] = [];
  observeVisibility(document.body, (isInSight) => told.push(isInSight));
  expect(told.at(-1)).toBe(true);
});
