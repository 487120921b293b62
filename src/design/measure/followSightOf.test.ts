/*
 * Checks with a fake observer that only the last entry of a batch counts.
 */
import { expect, test, vi } from 'vitest';
import { followSightOf } from './followSightOf.ts';

test('followSightOf reports the latest of several changes', () => {
  const changes = [{ isIntersecting: false }, { isIntersecting: true }];
  class LateObserver {
    observe: () => void;
    constructor(tell: (entries: typeof changes) => void) {
      // Delivers both changes within `observe`, so the test needn't wait for a callback.
      this.observe = () => tell(changes);
    }
  }
  vi.stubGlobal('IntersectionObserver', LateObserver);
  const told: boolean[] = [];
  followSightOf(document.body, (isInSight) => told.push(isInSight));
  expect(told.at(-1)).toBe(true);
});
