/*
 * Shows either the search or a catalogue of tabs, and lets other parts of the app steer it through
 * requests. The current tab comes from a shared hook, while the open search and the latest request
 * are local state. A tab that has a filterable list shows its usual content until filters are
 * active, then the results in its place. An incoming request closes the search first and is then
 * applied to the tabs and filters, so that its outcome is visible.
 */
import { Search, X } from 'lucide';
import { useEffect, useId, useState } from 'react';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { TabBar } from '#design/choices/TabBar.tsx';
import { useOnTabOpened } from '#design/hooks/useOnTabOpened.ts';
import { useScrollToTop } from '#design/hooks/useScrollToTop.ts';
import { Icon } from '#design/images/Icon.tsx';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import type { ExploreTab } from '#features/filters/exploreTabs.ts';
import {
  exploreTabLabels,
  filteredListIn,
  isFilterable,
  openExploreTab,
  useExploreTabs,
} from '#features/filters/exploreTabs.ts';
import type { ExploreList } from '#features/filters/filters.ts';
import { useFilters } from '#features/filters/filterState.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { applyExploreRequest } from './applyExploreRequest.ts';
import { ExploreFilterButton } from './ExploreFilterButton.tsx';
import { loadExploreContent } from './exploreRequests.ts';
import css from './ExploreScreen.module.css';
import { LumeroButton } from './LumeroButton.tsx';
import type { ExploreRequest } from './openExplore.ts';
import { exploreRequests } from './openExplore.ts';
import { FilterResults } from './results/FilterResults.tsx';
import { ExploreSearch } from './search/ExploreSearch.tsx';
import { ArticlesTab } from './tabs/ArticlesTab.tsx';
import { CoachesTab } from './tabs/CoachesTab.tsx';
import { GroupsTab } from './tabs/GroupsTab.tsx';
import { MovementsTab } from './tabs/MovementsTab.tsx';
import { Wexal101Tab } from './tabs/Wexal101Tab.tsx';

/**
 * These four tabs share one component, and the key gives each its own instance, so that state of
 * one isn't carried into the next.
 */
function renderTab(tab: ExploreTab) {
  switch (tab) {
    case 'coaches':
      return <CoachesTab />;
    case 'articles':
      return <ArticlesTab />;
    case 'wexal101':
      return <Wexal101Tab />;
    case 'movements':
      return <MovementsTab />;
    case 'forYou':
    case 'workout':
    case 'program':
    case 'onTheGo':
      return <GroupsTab key={tab} tab={tab} />;
  }
}

interface TabContentProps {
  readonly tab: ExploreTab;
  readonly list: ExploreList;
}

/** The content of a tab, or the filter results if filters are active. */
function FilterableTab({ tab, list }: TabContentProps) {
  // Filters are read per list, so the same tab switches between its own content and the results as
  // soon as they become active or are cleared.
  const { filters, isActive } = useFilters(list);
  const element = useScrollToTop(filters);
  return (
    <>
      {isActive ? <FilterResults list={list} /> : renderTab(tab)}
      <div ref={element} />
    </>
  );
}

/** The tabs of the catalogue. */
function Catalogue() {
  // Shared by the tab bar and the panel, whose label is this id plus the selected index: the third
  // tab gives an id that ends in -2.
  const id = useId();
  const { tabs, tab } = useExploreTabs();
  // Without a list the tab can't be filtered, and is rendered directly. Below, the tab is also the
  // key of the error boundary, so an error caught in one tab is gone after switching to another.
  const list = filteredListIn(tab);
  const index = tabs.indexOf(tab);
  return (
    <>
      <TabBar
        id={id}
        testKey="e2e:explore-tab-bar"
        tabNames={tabs.map((one) => exploreTabLabels[one])}
        selectedIndex={index}
        onTabSelected={(next, changed) => changed && openExploreTab(tabs[next]!)}
      />
      <div role="tabpanel" aria-labelledby={`${id}-${index}`} className={css.content}>
        <ErrorBoundary key={tab}>
          {list ? <FilterableTab tab={tab} list={list} /> : renderTab(tab)}
        </ErrorBoundary>
      </div>
    </>
  );
}

/** The explore tab, on which members find workouts. */
export function ExploreScreen() {
  const { tab } = useExploreTabs();
  const [isSearching, setSearching] = useState(false);
  const [lastRequest, setLastRequest] = useState<ExploreRequest>();
  // True during a search, otherwise the latest request. The value thus changes when the search
  // opens or closes, and when another request arrives.
  const element = useScrollToTop(isSearching || lastRequest);
  const hasLumero = useFeatureFlag('mobile_chatbot_v2');
  const hasFilters = useFromStore((state) => isFilterable(tab, state));
  useOnTabOpened('explore', loadExploreContent);
  useEffect(
    () =>
      exploreRequests.open((request) => {
        // Closing the search brings the catalogue back, as the two are never rendered together.
        // Applying the request isn't awaited, because it may have to load filter options first.
        setSearching(false);
        setLastRequest(request);
        void applyExploreRequest(request);
      }),
    [],
  );

  // Clears the text on opening as well as on closing. A request closes the search without coming
  // through here, so the next opening is what removes the text left from before.
  const search = (isOpen: boolean) => {
    storeActions().changeExploreSearchText('');
    setSearching(isOpen);
  };
  useBackHandler(() => search(false), isSearching);
  return (
    <PageScaffold
      title={commonTexts.explore}
      rightActions={
        <HeaderAction
          label={isSearching ? browseTexts.closeSearch : commonTexts.search}
          onTap={() => search(!isSearching)}
        >
          <Icon of={isSearching ? X : Search} />
        </HeaderAction>
      }
      bottom={!isSearching && hasFilters && <ExploreFilterButton tab={tab} />}
      floating={hasLumero && !isSearching && <LumeroButton />}
    >
      {isSearching ? <ExploreSearch /> : <Catalogue />}
      <div ref={element} />
    </PageScaffold>
  );
}
