import { expect, test, vi } from 'vitest';
import { followSightOf } from './followSightOf.ts';

test('what came into sight while the page was busy is in sight', () => {
  const changes = [{ isIntersecting: false }, { isIntersecting: true }];
  class LateObserver {
    observe: () => void;
    constructor(tell: (entries: typeof changes) => void) {
      this.observe = () => tell(changes);
    }
  }
  vi.stubGlobal('IntersectionObserver', LateObserver);
  const told: boolean[] = [];
  followSightOf(document.body, (isInSight) => told.push(isInSight));
  expect(told.at(-1)).toBe(true);
});
