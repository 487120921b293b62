/*
 * Shows the movements that can go into a block, narrowed by a search text and by shared filters.
 * The text lives in this page, while the filters live in shared state that the filter page
 * changes, so returning from there updates the list. A tap on a row has two meanings: normally it
 * opens the settings of the movement, and in selection mode it adds the movement to a list or
 * takes it out. The header button starts this mode and later adds the whole list to the draft at
 * once.
 */
import { useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { SearchField } from '#design/fields/SearchField.tsx';
import { useScrollToTop } from '#design/hooks/useScrollToTop.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { slugify } from '#design/testKey.ts';
import {
  filterGroups,
  selectBuildingGroups,
  useDoneIds,
} from '#features/browse/movements/movementGroups.ts';
import { MovementSections } from '#features/browse/movements/MovementSections.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { MovementRow } from '#features/content/MovementRow.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { FilterButton } from '#features/filters/FilterButton.tsx';
import { countFilters } from '#features/filters/filters.ts';
import { passesMovementFilters } from '#features/filters/movementFilters.ts';
import { addItems } from '#features/workoutDraft/editDraft.ts';
import { pickerFilters } from '#features/workoutDraft/pickerFilters.ts';
import { browseTexts } from '#l10n/browse.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName } from '#models/catalogue/movementValues.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { pickedItem } from '../movement/movementForm.ts';
import css from './MovementPickerScreen.module.css';

/** True if the name contains all words of the text. */
const hasWords = (name: string, text: string): boolean =>
  text
    .toLowerCase()
    .split(' ')
    .every((word) => name.toLowerCase().includes(word));

/**
 * All words must occur in the same name; one word from each name isn't enough. Words match as
 * parts in any order, so "squat gob" finds "Goblet Squat". Empty text gives one empty word, which
 * every name contains, so an empty search field hides nothing.
 */
const isFound = (movement: Movement, text: string): boolean =>
  hasWords(movement.name, text) || hasWords(movementDisplayName(movement), text);

function useFoundMovements(text: string) {
  const all = useFromStore(selectBuildingGroups);
  const filters = pickerFilters.use((state) => state.filters);
  // A movement must pass both the search and the filters. The filters are returned too, because
  // the page needs them for the count on its button and for the message of an empty list.
  const matches = (movement: Movement) =>
    isFound(movement, text) && passesMovementFilters(filters, movement);
  return { filters, groups: filterGroups(all, matches) };
}

/** Adds movements to a block: either one with its settings, or several with default settings. */
export function MovementPickerScreen({ blockNumber, numSets }: PageProps<'movementPicker'>) {
  const { load, value } = useCatalogue('movements');
  const doneIds = useDoneIds();
  const [text, search] = useState('');
  /** The selected movements. Undefined if a tap opens the settings instead of selecting. */
  const [picked, pick] = useState<readonly Movement[]>();
  const { filters, groups } = useFoundMovements(text);
  // Depends on the filters and not on the text, so typing in the search field doesn't change this
  // value.
  const top = useScrollToTop(filters);

  // Returns to the state a new array: with [A, B] chosen, a tap on A leaves [B], and a tap on C
  // gives [A, B, C]. Movements are compared by reference, so the rows must pass the same objects
  // as before. The row and its mark both call this.
  const toggle = (movement: Movement, chosen: readonly Movement[]) =>
    pick(
      chosen.includes(movement) ? chosen.filter((one) => one !== movement) : [...chosen, movement],
    );
  // Takes the number of sets from the block and the way of counting from the movement. Nothing is
  // added to the draft at this point.
  const open = ({ id: movementId, countReps, imageAssetId }: Movement) =>
    goTo('editMovement', {
      movementId,
      blockNumber,
      numSets,
      countReps,
      action: 'add',
      heroTag: imageAssetId,
    });
  // Adds the movements in the order in which they were tapped. The list isn't filtered again, so
  // movements that a later search hides are added as well.
  const add = (chosen: readonly Movement[]) => {
    const items = chosen.map((movement) => pickedItem(movement, numSets));
    if (items.length > 0) {
      // If the draft doesn't accept the items, the page stays in selection mode with the same
      // movements chosen, and no message about success appears.
      if (!addItems(blockNumber, items)) return;
      showAppSnackBar(builderTexts.movementsAdded(items.length));
    }
    // Ends selection mode but leaves the page open, so the member can go on adding. With nothing
    // chosen this is the only effect.
    pick(undefined);
  };

  // Selection mode depends on whether `picked` exists, not on its length. Select sets an empty
  // array, which is truthy, so the marks and the Add button appear before anything is chosen. If
  // no movement is left, a search text decides the message even if filters are set too; the
  // filters are named only when the text is empty.
  return (
    <PageScaffold
      title={commonTexts.movements}
      testKey="movement-picker-screen"
      rightActions={
        picked ? (
          <HeaderTextAction
            label={builderTexts.add}
            onTap={() => add(picked)}
            testKey="e2e:add_action"
          />
        ) : (
          <HeaderTextAction
            label={commonTexts.select}
            onTap={() => pick([])}
            testKey="e2e:select_action"
          />
        )
      }
      bottom={
        <FilterButton
          count={countFilters(filters)}
          destination="Movement Picker: Movements Filters"
          onTap={() => goTo('filterMovements', {})}
          testKey="movement-picker-filter-button"
        />
      }
    >
      <div ref={top} className={css.search}>
        <SearchField onChange={search} testKey="e2e:movement_picker_search_field" />
      </div>
      <AsyncContent load={load} value={value} empty={<NotFoundMessage />}>
        {() =>
          groups.size > 0 ? (
            <div className={css.list}>
              <MovementSections groups={groups}>
                {(movement) => (
                  <MovementRow
                    key={movement.id}
                    movement={movement}
                    isDone={doneIds.has(movement.id)}
                    searched={text}
                    onTap={() => (picked ? toggle(movement, picked) : open(movement))}
                    isChosen={picked?.includes(movement)}
                    testKey={`e2e:${slugify(movement.name)}-movement-list-item`}
                    trailing={
                      picked && (
                        <Mark
                          value={picked.includes(movement)}
                          onChange={() => toggle(movement, picked)}
                          testKey="e2e:movement_item_toggle_button"
                          label={`${commonTexts.select}: ${movementDisplayName(movement)}`}
                        />
                      )
                    }
                  />
                )}
              </MovementSections>
            </div>
          ) : (
            <p className={css.nothing}>
              {text || countFilters(filters) === 0
                ? builderTexts.noMovementsMatchYourSearchQuery
                : browseTexts.noMovementsMatchYourFilterSettings}
            </p>
          )
        }
      </AsyncContent>
    </PageScaffold>
  );
}
