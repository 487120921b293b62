import { memo, use, useMemo } from 'react';
import type { NavTab } from '#models/navigation/choices.ts';
import { PageContext } from '#navigation/pageLife.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { screenOf } from '../routes/screens.ts';
import css from './AppShell.module.css';
import { LoadedScreen, placeholder } from './LoadedScreen.tsx';

function screenNameOf(tab: NavTab, isClinicAccount: boolean): string {
  if (tab === 'workoutBuilder') return 'customWorkouts';
  return tab === 'activity' && isClinicAccount ? 'clinicActivity' : tab;
}

const TabContent = memo(function TabContent({ tab }: { readonly tab: NavTab }) {
  const name = screenNameOf(tab, useFromStore(selectIsClinicAccount));
  return <LoadedScreen load={screenOf(name) ?? placeholder} given={{ name }} />;
});

interface HomeTabProps {
  readonly tab: NavTab;
  readonly isCurrent: boolean;
}

/** A hidden tab keeps its scroll position and all that is open in it. */
export function HomeTab({ tab, isCurrent }: HomeTabProps) {
  const { isVisible, isLeft } = use(PageContext);
  const life = useMemo(
    () => ({ place: tab, isVisible: isVisible && isCurrent, isLeft }),
    [tab, isVisible, isCurrent, isLeft],
  );
  return (
    <section id={`tab-${tab}`} inert={!isCurrent} className={css.tab}>
      <PageContext value={life}>
        <TabContent tab={tab} />
      </PageContext>
    </section>
  );
}
