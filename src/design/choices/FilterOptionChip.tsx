import type { ReactNode } from 'react';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { filterItemKey } from './filterItems.ts';
import css from './FilterOptionChip.module.css';
import { Mark } from './Mark.tsx';

interface FilterOptionChipProps {
  readonly item: FilterItem;
  readonly isSelected: boolean;
  readonly isMultiple: boolean;
  readonly onSelect: (item: FilterItem) => void;
  /** Of a filter with a single choice: takes back what was chosen, before each tap. */
  readonly onClear?: (() => void) | undefined;
  /** In place of the option's name. */
  readonly children?: ReactNode;
}

/** An option of a filter, as one of several boxes. */
export const FilterOptionChip = ({
  item,
  isSelected,
  isMultiple,
  onSelect,
  onClear,
  children = item.name,
}: FilterOptionChipProps) => (
  <label className={css.chip}>
    <Mark
      isSingle={!isMultiple}
      look="cover"
      value={isSelected}
      label={item.name}
      testKey={filterItemKey(item)}
      onChange={() => {
        if (!isMultiple) onClear?.();
        onSelect(item);
      }}
    />
    {children}
  </label>
);
