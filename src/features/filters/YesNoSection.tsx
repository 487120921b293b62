/*
 * Presents a boolean as an option with two items, and turns the tapped item back into true or
 * false.
 */
import { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import { FilterSection } from './FilterSection.tsx';

interface YesNoSectionProps {
  readonly title: string;
  /** Labels for true and false. */
  readonly names: readonly [string, string];
  readonly value: boolean | undefined;
  readonly onChange: (value: boolean | undefined) => void;
}

/** A filter that is true, false or not set. */
export function YesNoSection({ title, names, value, onChange }: YesNoSectionProps) {
  // The labels double as ids, so they must differ: with equal ones, each tap would report true.
  const [yes, no] = names.map((name) => FilterItem.make({ id: name, name, optionName: title }));
  const items = [yes!, no!];
  // Tests for undefined, since false is a choice of its own and must show as selected.
  const chosen = value === undefined ? [] : [value ? yes! : no!];
  return (
    <FilterSection
      option={FilterOption.make({ id: title, name: title, items })}
      chosen={chosen}
      onChoose={({ id }) => onChange(id === yes!.id)}
      onClear={() => onChange(undefined)}
    />
  );
}
