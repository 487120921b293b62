import { useDeferredValue } from 'react';
import type { NavTab } from '#models/navigation/choices.ts';
import { navTabs } from '#models/navigation/choices.ts';
import { useStack } from '#navigation/currentStack.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import css from './AppShell.module.css';
import { HomeTab } from './HomeTab.tsx';
import { HomeTabBar } from './HomeTabBar.tsx';
import { UnknownMember } from './UnknownMember.tsx';

function HomeTabs() {
  const { current } = useStack().tabs;
  const tabs = useDeferredValue<readonly NavTab[]>(navTabs, [current]); // render hidden tabs later
  return (
    <div className={css.shell}>
      <div className={css.tabs}>
        {tabs.map((tab) => (
          <HomeTab key={tab} tab={tab} isCurrent={tab === current} />
        ))}
      </div>
      <HomeTabBar current={current} />
    </div>
  );
}

/**
 * The main page of a signed-in member. All five tabs keep their state, and one of them is visible.
 */
export function AppShell() {
  const memberId = useFromStore(selectSignedInMemberId);
  if (memberId === undefined) return <UnknownMember />;
  return <HomeTabs key={memberId} />; // reset the tabs for another member
}
