import { expect, test } from 'vitest';
import { firstHomeTabs, withHomeTab } from './homeTabs.ts';
import { pageAt } from './pages.ts';
import { screenNameOf, screenPropertiesOf } from './screenViews.ts';

test('the filters are named after the tab below them', () => {
  const pages = [pageAt('/app'), pageAt('/app/filters')];
  expect(screenNameOf({ pages, tabs: firstHomeTabs })).toBe('customFilters');
  const tabs = withHomeTab(firstHomeTabs, 'explore');
  expect(screenNameOf({ pages, tabs })).toBe('exploreFilters');
});

test.each([
  [undefined, { achievementId: '', achievementType: 'badge', achievementName: 'First' }],
  [
    { achievementIds: ['a', 'b'], achievementType: 'streak' },
    { achievementId: 'a,b', achievementType: 'streak milestone', achievementName: 'First' },
  ],
])('achievements opened with %j are reported by id and kind', (extra, properties) => {
  const page = pageAt('/app/achievement-details?achievement-name=First', extra);
  expect(screenPropertiesOf(page)).toEqual(properties);
});
