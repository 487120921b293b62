import type { ReactNode } from 'react';
import { useId } from 'react';
import { commonTexts } from '#l10n/common.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { change } from '#models/kernel/record.ts';
import { Mark } from '../choices/Mark.tsx';
import { TagChip } from '../figures/TagChip.tsx';
import { inTestKey } from '../testKey.ts';
import css from './FilterOptionRow.module.css';

interface FilterOptionRowProps {
  readonly item: FilterItem;
  readonly isSelected: boolean;
  readonly isMultiple: boolean;
  /** Gets nothing for "Any". */
  readonly onSelect: (item: FilterItem | undefined) => void;
  /** Of a filter with a single choice: takes back what was chosen, before each tap. */
  readonly onClear?: (() => void) | undefined;
  readonly isExcluded?: boolean | undefined;
  /** With it the member can also say what is not wanted. */
  readonly onExclude?: ((item: FilterItem | undefined) => void) | undefined;
  /** In place of the option's name. */
  readonly children?: ReactNode;
}

/** What an option is told as: "Any" is no filter, and what was chosen once is new no more. */
const chosenItem = (item: FilterItem): FilterItem | undefined =>
  item.id === commonTexts.any ? undefined : change(item, { isNew: undefined });

/** An option of a filter, as one of several rows. */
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
  const told = chosenItem(item);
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
            onChange={() => onSelect(told)}
          />
        </span>
        <span className={css.column}>
          <Mark
            look="exclude"
            value={isExcluded}
            label={`${commonTexts.exclude} ${name}`}
            testKey={`${key}-exclude-checkbox`}
            onChange={() => onExclude(told)}
          />
        </span>
      </div>
    );
  }
  const select = () => {
    if (!isMultiple) onClear?.();
    if (isMultiple || !isSelected) onSelect(told);
  };
  return (
    <label className={css.row}>
      <span className={css.text}>{text}</span>
      <Mark
        isSingle={!isMultiple}
        value={isSelected}
        testKey={`e2e:${inTestKey(name)}-item`}
        onChange={select}
      />
    </label>
  );
}
