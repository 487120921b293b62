import css from './ChoiceChipRow.module.css';
import { ChoiceGroup } from './ChoiceGroup.tsx';
import { Mark } from './Mark.tsx';

interface ChoiceChipRowProps<Item> {
  /** What is to be chosen, for a screen reader. */
  readonly label: string;
  readonly items: readonly Item[];
  readonly selected: Item | undefined;
  readonly onSelected: (item: Item) => void;
  readonly textOf: (item: Item) => string;
}

/** A few choices in a row, none of which holds at first. */
export const ChoiceChipRow = <Item,>({
  label,
  items,
  selected,
  onSelected,
  textOf,
}: ChoiceChipRowProps<Item>) => (
  <ChoiceGroup label={label} className={css.chips}>
    {items.map((item) => (
      <label key={textOf(item)} className={css.chip}>
        <Mark
          isSingle
          look="cover"
          value={item === selected}
          onChange={(isNew) => isNew && onSelected(item)}
        />
        {textOf(item)}
      </label>
    ))}
  </ChoiceGroup>
);
