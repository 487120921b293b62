import { useMemo } from 'react';
import { Coverable } from '#design/screen/Coverable.tsx';
import type { NavTab } from '#models/navigation/choices.ts';
import { useStack } from '#navigation/currentStack.ts';
import type { Page } from '#navigation/pages.ts';
import { pageWith } from '#navigation/pages.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { screenOf } from '../routes/screens.ts';
import css from './AppShell.module.css';
import { LazyScreen } from './LazyScreen.tsx';
import { PageStack } from './PageStack.tsx';

function screenNameOf(tab: NavTab, isClinicAccount: boolean): string {
  if (tab === 'workoutBuilder') return 'customWorkouts';
  return tab === 'activity' && isClinicAccount ? 'clinicActivity' : tab;
}

function TabScreen({ tab }: { readonly tab: NavTab }) {
  const name = screenNameOf(tab, useFromStore(selectIsClinicAccount));
  return <LazyScreen key={name} load={screenOf(name)} props={{}} />;
}

/** Returns the tab's own page, which is below all pages that are opened in the tab. */
const firstPageOf = (tab: NavTab): Page => ({ ...pageWith(TabScreen, { tab }, '/app'), id: tab });

interface HomeTabProps {
  readonly tab: NavTab;
  readonly isCurrent: boolean;
}

/** A tab with its open pages. While it is hidden, it keeps the pages and their scroll positions. */
export function HomeTab({ tab, isCurrent }: HomeTabProps) {
  const opened = useStack().tabs.pages[tab];
  const first = useMemo(() => firstPageOf(tab), [tab]);
  const pages = useMemo(() => [first, ...(opened ?? [])], [first, opened]);
  return (
    <div id={`tab-${tab}`} inert={!isCurrent} className={css.tab}>
      <Coverable isOnTop={isCurrent}>
        <PageStack pages={pages} />
      </Coverable>
    </div>
  );
}
