import type { ReactNode } from 'react';
import { useId } from 'react';
import { commonTexts } from '#l10n/common.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { change } from '#models/kernel/record.ts';
import { Mark } from '../choices/Mark.tsx';
import { TagChip } from '../figures/TagChip.tsx';
import { slugify } from '../testKey.ts';
import css from './FilterOptionRow.module.css';

interface FilterOptionRowProps {
  readonly item: FilterItem;
  readonly isSelected: boolean;
  readonly isMultiple: boolean;
  /** Called when the member taps the option. The item is undefined for "Any". */
  readonly onSelect: (item: FilterItem | undefined) => void;
  /** Called before `onSelect` in a filter with a single choice, to clear the previous one. */
  readonly onClear?: (() => void) | undefined;
  readonly isExcluded?: boolean | undefined;
  /** Called when the member excludes the option. Without it, options can't be excluded. */
  readonly onExclude?: ((item: FilterItem | undefined) => void) | undefined;
  /** Replaces the name of the option. */
  readonly children?: ReactNode;
}

/**
 * Returns the item for the callbacks: undefined for "Any", and without the "new" mark for others.
 */
const chosenItem = (item: FilterItem): FilterItem | undefined =>
  item.id === commonTexts.any ? undefined : change(item, { isNew: undefined });

/** An option of a filter, as a row. */
export function FilterOptionRow({
  item,
  isSelected,
  isMultiple,
  onSelect,
  onClear,
  isExcluded = false,
  onExclude,
  children = item.name,
}: FilterOptionRowProps) {
  const id = useId();
  const { name = '' } = item;
  const chosen = chosenItem(item);
  const text = (
    <>
      {children}
      {item.isNew && <TagChip text={commonTexts.newLabel} className={css.new} />}
    </>
  );
  if (onExclude && isMultiple) {
    const key = `e2e:${name.toLowerCase()}`;
    return (
      <div className={css.row}>
        <label htmlFor={id} className={css.text}>
          {text}
        </label>
        <span className={css.column}>
          <Mark
            id={id}
            value={isSelected}
            label={`${commonTexts.select} ${name}`}
            testKey={`${key}-select-checkbox`}
            onChange={() => onSelect(chosen)}
          />
        </span>
        <span className={css.column}>
          <Mark
            variant="exclude"
            value={isExcluded}
            label={`${commonTexts.exclude} ${name}`}
            testKey={`${key}-exclude-checkbox`}
            onChange={() => onExclude(chosen)}
          />
        </span>
      </div>
    );
  }
  const select = () => {
    if (!isMultiple) onClear?.();
    if (isMultiple || !isSelected) onSelect(chosen);
  };
  return (
    <label className={css.row}>
      <span className={css.text}>{text}</span>
      <Mark
        isSingle={!isMultiple}
        value={isSelected}
        testKey={`e2e:${slugify(name)}-item`}
        onChange={select}
      />
    </label>
  );
}
