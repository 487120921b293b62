/*
 * Lists the movements in two groups, completed and others, and narrows them by filters and a
 * search text. The screen owns the filters and waits for both the catalogue and the member's
 * statistic before it mounts `Movements`, which owns the search text. From there the movements
 * pass through `listedMovements`, then the filters, then `splitByCompletion`, which also gets the
 * search text. A tap on a completed movement opens its history, a tap on another one its
 * description.
 */
import { useRef, useState } from 'react';
import { SearchField } from '#design/fields/SearchField.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useScrollToTop } from '#design/hooks/useScrollToTop.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { FilterButton } from '#features/filters/FilterButton.tsx';
import type { Filters } from '#features/filters/filters.ts';
import { countFilters, noFilters } from '#features/filters/filters.ts';
import { passesMovementFilters } from '#features/filters/movementFilters.ts';
import { openMovementFilters } from '#features/filters/MovementFiltersScreen.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { listedMovements, splitByCompletion } from './completedMovements.ts';
import { MovementSection } from './parts/MovementSection.tsx';
import { ProgressPage } from './parts/ProgressPage.tsx';
import css from './ProgressOverTimeMovementsScreen.module.css';
import { loadStatistics } from './progressRequests.ts';
import { shareMovements } from './shareTotals.tsx';

/**
 * Both groups send the same breadcrumbs, whichever page a tap leads to.
 */
const extra: EventBreadcrumbs = { fromWhereTab: 'Home', fromWherePage: 'Home' };

interface MovementsProps {
  readonly movements: ReadonlyMap<string, Movement>;
  readonly filters: Filters;
  readonly completedIds: readonly string[];
}

function Movements({ movements, filters, completedIds }: MovementsProps) {
  const [search, setSearch] = useState('');
  // Wraps both groups and the text for no results, so it is mounted along with the search field
  // whose handlers read it.
  const lists = useRef<HTMLDivElement>(null);
  // Taken before the filters and the search, so the count in the heading stays the same while the
  // member narrows the lists.
  const listed = listedMovements([...movements.values()], completedIds);
  // The filters and the search add up: a movement must pass the filters before it is split and
  // searched. If both groups end up empty, the text for no results appears below their sections.
  const { completed, others } = splitByCompletion(
    listed.filter((movement) => passesMovementFilters(filters, movement)),
    completedIds,
    search,
  );
  /** Scrolls the lists up to the search field, to make room for the results. */
  const moveUp = (behavior: ScrollBehavior) => {
    // Measured from the top of the viewport. With the lists at 300 pixels the page scrolls; at 80
    // it stays, so typing on doesn't move lists that are already up.
    const isBelow = lists.current!.getBoundingClientRect().top > 120;
    if (isBelow) lists.current!.scrollIntoView({ behavior });
  };
  return (
    <>
      <h2 className={css.all}>
        {progressTexts.allMovements} <span className={css.count}>({listed.length})</span>
      </h2>
      <div className={css.search}>
        <SearchField
          onChange={(text) => {
            setSearch(text);
            // Jumps at once while typing, whereas focus uses the behavior from `scrollBehavior()`.
            // Clearing the field doesn't scroll.
            if (text) moveUp('instant');
          }}
          onFocusChanged={(isFocused) => isFocused && moveUp(scrollBehavior())}
        />
      </div>
      <div ref={lists} className={css.lists}>
        <MovementSection
          title={commonTexts.completed}
          movements={completed}
          onTap={(movementId) => goTo('movementTotalHistory', { movementId, extra })}
        />
        <MovementSection
          title={progressTexts.allOtherMovements}
          movements={others}
          onTap={(movementId) => goTo('aboutMovement', { movementId, extra })}
        />
        {completed.length + others.length === 0 && (
          <p className={css.nothing}>{browseTexts.noResultsSearchScreen}</p>
        )}
      </div>
    </>
  );
}

/** All movements, grouped by whether the member has done them. */
export function ProgressOverTimeMovementsScreen() {
  // Independent of the catalogue load below. Each has its own `AsyncContent`, with the catalogue
  // outside, so a problem with the statistic shows up only once the movements are there.
  const statisticsLoad = useLoad(loadStatistics, useMemberId());
  const { load, value: movements } = useCatalogue('movements');
  const [filters, setFilters] = useState(noFilters);
  const statistic = useFromStore((state) => state.statistics?.get('movements'));
  // The map holds several kinds of statistics, and the check of `$` narrows the type so that
  // `total` and `movementIds` can be read. Until it is known, the page has no figure and no share
  // action. Sharing also needs a catalogue that isn't empty.
  const done = statistic?.$ === 'StatisticMovement' ? statistic : undefined;
  const chooseFilters = async () => {
    const chosen = await openMovementFilters(filters, 'progressOverTimeMovementsFilters');
    // Without a result the current filters stay as they are.
    if (chosen) setFilters(chosen);
  };
  return (
    <ProgressPage
      title={commonTexts.movements}
      caption={homeTexts.completedMovements('titleCase')}
      figure={done?.total}
      share={done && movements?.size ? shareMovements : undefined}
      bottom={
        <FilterButton
          count={countFilters(filters)}
          screenTitle={commonTexts.movements}
          destination="Progress Over Time: Movements - Filters"
          onTap={() => void chooseFilters()}
        />
      }
    >
      <div ref={useScrollToTop(filters)} />
      <AsyncContent load={load} value={movements} empty={<LoadStatus load={load} />}>
        {(all) => (
          <AsyncContent load={statisticsLoad} value={done}>
            {({ movementIds }) => (
              <Movements movements={all} filters={filters} completedIds={movementIds} />
            )}
          </AsyncContent>
        )}
      </AsyncContent>
    </ProgressPage>
  );
}
