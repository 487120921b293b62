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
import { LoadedScreen } from './LoadedScreen.tsx';
import { PageStack } from './PageStack.tsx';

function screenNameOf(tab: NavTab, isClinicAccount: boolean): string {
  if (tab === 'workoutBuilder') return 'customWorkouts';
  return tab === 'activity' && isClinicAccount ? 'clinicActivity' : tab;
}

function TabScreen({ tab }: { readonly tab: NavTab }) {
  const name = screenNameOf(tab, useFromStore(selectIsClinicAccount));
  return <LoadedScreen key={name} load={screenOf(name)} given={{}} />;
}

/** The tab's own screen, below all that is opened in the tab. */
const firstPageOf = (tab: NavTab): Page => ({ ...pageWith(TabScreen, { tab }, '/app'), id: tab });

interface HomeTabProps {
  readonly tab: NavTab;
  readonly isCurrent: boolean;
}

/** A hidden tab keeps its scroll position and all that is open in it. */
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
