/*
 * Follows Back from the tab opened last, by asking `homeTabsBelow` again and again until it
 * returns undefined.
 */
import { expect, test } from 'vitest';
import type { NavTab } from '#models/navigation/choices.ts';
import type { HomeTabs } from './homeTabs.ts';
import { firstHomeTabs, homeTabsBelow, withHomeTab } from './homeTabs.ts';

/** Returns the tabs to which Back returns before it leaves the app. */
function wayBack(tabs: HomeTabs): readonly NavTab[] {
  const before = homeTabsBelow(tabs);
  return before ? [before.current, ...wayBack(before)] : [];
}

// Opening explore, home, explore leaves `visited` as explore, home. Back takes home, then explore;
// with `visited` empty, the final home is the fallback.
test.each<[opened: readonly NavTab[], back: readonly NavTab[]]>([
  [[], []],
  [['home'], []],
  [
    ['explore', 'settings'],
    ['explore', 'home'],
  ],
  [
    ['explore', 'home', 'explore'],
    ['home', 'explore', 'home'],
  ],
  [
    ['explore', 'activity', 'home'],
    ['activity', 'explore', 'home'],
  ],
])('after opening %j, Back leads to %j', (opened, back) => {
  expect(wayBack(opened.reduce(withHomeTab, firstHomeTabs))).toEqual(back);
});
