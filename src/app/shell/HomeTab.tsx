import { memo, use, useMemo, useRef } from 'react';
import type { NavTab } from '#models/navigation/choices.ts';
import { PageContext } from '#navigation/pageLife.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { screenOf } from '../routes/screens.ts';
import css from './AppShell.module.css';
import { LoadedScreen, placeholder } from './LoadedScreen.tsx';
import { useFocusOnTop } from './useFocusOnTop.ts';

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
  const element = useRef<HTMLElement>(null);
  useFocusOnTop(element, isCurrent);
  const life = useMemo(
    () => ({ place: tab, isVisible: isVisible && isCurrent, isLeft }),
    [tab, isVisible, isCurrent, isLeft],
  );
  return (
    <section ref={element} id={`tab-${tab}`} tabIndex={-1} inert={!isCurrent} className={css.tab}>
      <PageContext value={life}>
        <TabContent tab={tab} />
      </PageContext>
    </section>
  );
}
