/*
 * Checks the analytics name and properties that are derived from a page, using pages that pageAt
 * builds from real URLs.
 */
import { expect, test } from 'vitest';
import { firstHomeTabs, withHomeTab } from './homeTabs.ts';
import { pageAt } from './pages.ts';
import { screenNameOf, screenPropertiesOf } from './screenViews.ts';

test('screenNameOf names the filters after the tab below them', () => {
  const pages = [pageAt('/app'), pageAt('/app/filters')];
  expect(screenNameOf({ pages, tabs: firstHomeTabs })).toBe('customFilters');
  // The pages stay the same and only the tab changes, so the different name has to come from
  // stack.tabs.current, which screenNameOf passes to screenNameIn.
  const tabs = withHomeTab(firstHomeTabs, 'explore');
  expect(screenNameOf({ pages, tabs })).toBe('exploreFilters');
});

test.each([
  [undefined, { achievementId: '', achievementType: 'badge', achievementName: 'First' }],
  [
    { achievementIds: ['a', 'b'], achievementType: 'streak' },
    { achievementId: 'a,b', achievementType: 'streak milestone', achievementName: 'First' },
  ],
])('screenPropertiesOf describes achievements opened with %j', (extra, properties) => {
  const page = pageAt('/app/achievement-details?achievement-name=First', extra);
  expect(screenPropertiesOf(page)).toEqual(properties);
});
