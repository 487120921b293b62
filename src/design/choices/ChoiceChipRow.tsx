import css from './ChoiceChipRow.module.css';
import { ChoiceGroup } from './ChoiceGroup.tsx';
import { Mark } from './Mark.tsx';

interface ChoiceChipRowProps<Item> {
  /** Name of the group for screen readers. */
  readonly label: string;
  readonly items: readonly Item[];
  readonly selected: Item | undefined;
  readonly onSelected: (item: Item) => void;
  readonly textOf: (item: Item) => string;
}

/** A row of options. None of them is selected at first. */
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
          variant="cover"
          value={item === selected}
          onChange={(isNew) => isNew && onSelected(item)}
        />
        {textOf(item)}
      </label>
    ))}
  </ChoiceGroup>
);
