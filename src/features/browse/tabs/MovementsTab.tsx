/*
 * Lists the movements of the catalogue in groups, narrowed by the filters of this tab. The outer
 * component loads the catalogue, and the inner one, which is only rendered once there is something
 * to show, reads the groups from the store and applies the filters. A tap on a row opens the page
 * of that movement.
 */
import { useScrollToTop } from '#design/hooks/useScrollToTop.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { MovementRow } from '#features/content/MovementRow.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { useMovementFilters } from '#features/filters/exploreTabs.ts';
import { countFilters } from '#features/filters/filters.ts';
import { passesMovementFilters } from '#features/filters/movementFilters.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { filterGroups, selectMovementGroups, useDoneIds } from '../movements/movementGroups.ts';
import { MovementSections } from '../movements/MovementSections.tsx';
import css from './MovementsTab.module.css';

const breadcrumbs = { fromWhereTab: commonTexts.explore, fromWherePage: 'Explore - Movements' };

/** Rounds down to tens, such as "230+". */
const roughCount = (count: number): string => {
  // For 237 this gives 230, which is less than the count, so the text is "230+". An exact 230
  // stays "230", as nothing was cut off.
  const tens = Math.floor(count / 10) * 10;
  return tens < count ? `${tens}+` : String(tens);
};

function Movements() {
  const all = useFromStore(selectMovementGroups);
  // Read once for the whole list, and each row then only checks its own id.
  const doneIds = useDoneIds();
  const filters = useMovementFilters();
  const groups = filterGroups(all, (movement) => passesMovementFilters(filters, movement));
  // The catalogue has movements here, but none passes the filters. This gets its own message,
  // apart from the one for an empty catalogue.
  if (groups.size === 0)
    return <p className={css.nothing}>{browseTexts.noMovementsMatchYourFilterSettings}</p>;
  // Adds up the unfiltered groups. The heading with this number only appears while no filter is
  // set, so it matches the list below it.
  const count = [...all.values()].reduce((sum, movements) => sum + movements.length, 0);
  return (
    <>
      {countFilters(filters) === 0 && (
        <h2 className={css.browse}>{browseTexts.browseMoves(roughCount(count))}</h2>
      )}
      <MovementSections groups={groups}>
        {(movement) => (
          <MovementRow
            key={movement.id}
            movement={movement}
            isDone={doneIds.has(movement.id)}
            onTap={() => goTo('aboutMovement', { movementId: movement.id, extra: breadcrumbs })}
          />
        )}
      </MovementSections>
    </>
  );
}

/** All movements in alphabetical order. */
export function MovementsTab() {
  // The value only decides whether the list can be shown. `Movements` takes its data from the
  // store, so the render function ignores its argument.
  const { load, value } = useCatalogue('movements');
  const element = useScrollToTop(useMovementFilters());
  return (
    <>
      <AsyncContent load={load} value={value} empty={<NotFoundMessage />}>
        {() => <Movements />}
      </AsyncContent>
      <div ref={element} />
    </>
  );
}
