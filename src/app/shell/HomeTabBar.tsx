import { Activity, Compass, Dumbbell, House, Settings } from 'lucide';
import { flushSync } from 'react-dom';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { shellTexts } from '#l10n/shell.ts';
import type { NavTab } from '#models/navigation/choices.ts';
import { levelsAt } from '#navigation/backHandlers.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { pagesInTab } from '#navigation/homeTabs.ts';
import { closePagesInTab, goBack, switchHomeTab } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './HomeTabBar.module.css';
import { scrollToTop } from './scrollToTop.ts';

/** The tabs from left to right. */
const homeTabs = [
  { tab: 'home', icon: House, testKey: 'home-bottom-tab' },
  { tab: 'activity', icon: Activity, testKey: 'activity-bottom-tab' },
  { tab: 'explore', icon: Compass, testKey: 'explore-bottom-tab' },
  { tab: 'workoutBuilder', icon: Dumbbell, testKey: 'custom-bottom-tab' },
  { tab: 'settings', icon: Settings, testKey: 'settings-bottom-tab' },
] as const;

function openTab(tab: NavTab): void {
  logAnalyticsEvent('screenViewed', { screenTitle: shellTexts.navTabSemantics(tab) });
  switchHomeTab(tab);
}

/**
 * Resets the current tab: closes the pages that were opened in it. If there are none, returns to
 * the first step of the tab's own page, or scrolls it to the top.
 */
function returnToStart(tab: NavTab): void {
  if (pagesInTab(currentStack().tabs).length > 0) return closePagesInTab();
  const levels = levelsAt(tab);
  const content = document.getElementById(`tab-${tab}`); // null before the tab has rendered
  if (levels === 0 && content) scrollToTop(content);
  // Render after each step back, because the next one depends on what is still open.
  for (let level = 0; level < levels; level++) flushSync(goBack);
}

/** The tab bar at the bottom of the main page. */
export const HomeTabBar = ({ current }: { readonly current: NavTab }) => (
  <nav data-page-foot className={css.bar}>
    {homeTabs.map(({ tab, icon, testKey }) => (
      <Tappable
        key={tab}
        feedback="none"
        testKey={testKey}
        aria-current={tab === current ? 'page' : undefined}
        className={css.item}
        onTap={() => (tab === current ? returnToStart(tab) : openTab(tab))}
      >
        <Icon of={icon} />
        {shellTexts.navTabSemantics(tab)}
      </Tappable>
    ))}
  </nav>
);
