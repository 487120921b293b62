/*
 * Renders a row for each sort order and reports taps to the parent. It keeps no state, so the
 * check mark follows the chosen prop.
 */
import { Check } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import type { FilterItem } from '#models/catalogue/filters.ts';
import type { FilteredList } from './filters.ts';
import { sortItemsFor } from './sortItems.ts';
import css from './SortPage.module.css';

interface SortPageProps {
  readonly list: FilteredList;
  readonly chosen: FilterItem | undefined;
  /**
   * Receives undefined when the current order is tapped again.
   */
  readonly onChange: (item: FilterItem | undefined) => void;
}

/** The sort orders of a list. A tap on the current one deselects it. */
export const SortPage = ({ list, chosen, onChange }: SortPageProps) =>
  sortItemsFor(list).map((item) => {
    // Compares ids, so the chosen item needn't be the same object as the one in the list.
    const isChosen = item.id === chosen?.id;
    return (
      <Tappable
        key={item.id}
        feedback="ripple"
        aria-pressed={isChosen}
        className={css.order}
        onTap={() => onChange(isChosen ? undefined : item)}
      >
        {item.name}
        {isChosen && <Icon of={Check} size={16} />}
      </Tappable>
    );
  });
