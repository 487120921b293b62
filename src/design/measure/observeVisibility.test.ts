/*
 * Checks with a fake observer that the last entry of a batch is the one reported.
 */
import { expect, test, vi } from 'vitest';
import { observeVisibility } from './observeVisibility.ts';

test('observeVisibility reports the latest of several changes', () => {
  const changes = [{ isIntersecting: false }, { isIntersecting: true }];
  class LateObserver {
    observe: () => void;
    constructor(callback: (entries: typeof changes) => void) {
      // Passes both changes in one call as soon as observing starts, so the result can be checked
      // synchronously.
      this.observe = () => callback(changes);
    }
  }
  vi.stubGlobal('IntersectionObserver', LateObserver);
  const reported: boolean[] = [];
  observeVisibility(document.body, (isVisible) => reported.push(isVisible));
  expect(reported.at(-1)).toBe(true);
});
