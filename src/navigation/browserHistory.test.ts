/*
 * Tests that the page stack is rebuilt from the browser's history state, and that unusable states
 * give undefined.
 */
import { afterEach, expect, test } from 'vitest';
import { stackFromHistory } from './browserHistory.ts';

// The history state outlasts a test, so it is cleared to keep an entry from reaching the next one.
afterEach(() => history.replaceState(null, ''));

const readable = {
  step: 1,
  hidden: 0,
  pages: [
    { id: 'a', address: '/app' },
    { id: 'b', address: '/app/help' },
  ],
  tabs: { current: 'activity', visited: ['home'] },
};

test.each([
  [readable, ['app', 'help']],
  [{ ...readable, member: 'gone' }, undefined],
  [{ ...readable, step: undefined }, undefined],
  [{ ...readable, pages: ['/app'] }, undefined],
  [{ ...readable, pages: [] }, undefined],
  [{ ...readable, tabs: { current: 'today', visited: [] } }, undefined],
  [{ ...readable, tabs: undefined }, undefined],
  ['another page', undefined],
  [null, undefined],
])('stackFromHistory reads the pages in the history state %j: %j', (entry, pages) => {
  history.replaceState(entry, '');
  // The optional chaining lets an undefined stack through, so one assertion covers both outcomes.
  expect(stackFromHistory()?.pages.map(({ name }) => name)).toEqual(pages);
});
