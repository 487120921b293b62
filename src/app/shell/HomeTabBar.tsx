import Activity from 'lucide-react/icons/activity';
import Compass from 'lucide-react/icons/compass';
import Dumbbell from 'lucide-react/icons/dumbbell';
import House from 'lucide-react/icons/house';
import Settings from 'lucide-react/icons/settings';
import { flushSync } from 'react-dom';
import { Tappable } from '#design/controls/Tappable.tsx';
import { shellTexts } from '#l10n/shell.ts';
import type { NavTab } from '#models/navigation/choices.ts';
import { levelsAt } from '#navigation/backHandlers.ts';
import { goBack, switchHomeTab } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './HomeTabBar.module.css';
import { scrollToTop } from './scrollToTop.ts';

/** From left to right. */
export const homeTabs = [
  { tab: 'home', Icon: House, testKey: 'home-bottom-tab' },
  { tab: 'activity', Icon: Activity, testKey: 'activity-bottom-tab' },
  { tab: 'explore', Icon: Compass, testKey: 'explore-bottom-tab' },
  { tab: 'workoutBuilder', Icon: Dumbbell, testKey: 'custom-bottom-tab' },
  { tab: 'settings', Icon: Settings, testKey: 'settings-bottom-tab' },
] as const;

function openTab(tab: NavTab): void {
  logAnalyticsEvent('screenViewed', { screenTitle: shellTexts.navTabSemantics(tab) });
  switchHomeTab(tab);
}

/** A tap on the open tab closes all that was opened in it, else goes back to its beginning. */
function returnToStart(tab: NavTab): void {
  const levels = levelsAt(tab);
  if (levels === 0) scrollToTop(document.getElementById(`tab-${tab}`)!);
  // Each Back asks what the one before it has left open.
  for (let level = 0; level < levels; level++) flushSync(goBack);
}

/** The bar at the foot of the home shell. */
export const HomeTabBar = ({ current }: { readonly current: NavTab }) => (
  <nav className={css.bar}>
    {homeTabs.map(({ tab, Icon, testKey }) => (
      <Tappable
        key={tab}
        feedback="none"
        testKey={testKey}
        aria-current={tab === current ? 'page' : undefined}
        className={css.item}
        onTap={() => (tab === current ? returnToStart(tab) : openTab(tab))}
      >
        <Icon size={24} />
        {shellTexts.navTabSemantics(tab)}
      </Tappable>
    ))}
  </nav>
);
