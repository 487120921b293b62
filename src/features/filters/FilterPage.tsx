/*
 * Lays out the filter controls for one list and turns each tap into a complete new set of filters
 * for the parent. The page keeps no state: it derives the next set from the `filters` prop and
 * reports it through onChange, or calls onEmptied when nothing is left to filter by.
 */
import { Smartphone } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { FilterItem, FilterOption } from '#models/catalogue/filters.ts';
import type { FilteredList, Filters } from './filters.ts';
import { chooseItem, excludeItem, filtersFor, hasFilters } from './filters.ts';
import { FilterSection } from './FilterSection.tsx';
import { canExclude } from './optionRoles.ts';
import { YesNoSection } from './YesNoSection.tsx';

interface FilterPageProps {
  readonly list: FilteredList;
  readonly options: readonly FilterOption[];
  /** All filters that the member has chosen, including those for other lists. */
  readonly filters: Filters;
  /**
   * Decides which items the option sections show as chosen or excluded. Changes are still computed
   * from `filters`, as are the values of the yes/no sections and the switch.
   */
  readonly applied: Filters;
  /**
   * Receives the whole set, with the filters for other lists carried along, and not just the
   * changed part.
   */
  readonly onChange: (filters: Filters) => void;
  /** Called when the member has removed the last filter. */
  readonly onEmptied: () => void;
  /** The id of the option that is initially scrolled into view. */
  readonly focusedId: string | undefined;
}

/** A section for each filter option, followed by filters for completed and saved content. */
export function FilterPage(page: FilterPageProps) {
  const { list, options, filters, applied, onChange, onEmptied, focusedId } = page;
  const choose = (option: FilterOption, item: FilterItem) => {
    const next = chooseItem(filters, item);
    // Narrowed to this list and its options first, because a filter that belongs to another list
    // must not keep this one active.
    const isActive = hasFilters(filtersFor(list, next, options));
    // Removing the last active item of an option without exclusion calls onEmptied, and `next` is
    // not passed on. If the option supports exclusion, onChange gets the set even when it is
    // empty.
    if (isActive || canExclude(option)) onChange(next);
    else onEmptied();
  };
  return (
    <>
      {options.map((option) => (
        <FilterSection
          key={option.id}
          option={option}
          chosen={applied.chosen}
          excluded={applied.excluded}
          onChoose={(item) => choose(option, item)}
          onExclude={
            canExclude(option) ? (item) => onChange(excludeItem(filters, item)) : undefined
          }
          isFocused={option.id === focusedId}
        />
      ))}
      {list !== 'articles' && (
        <YesNoSection
          title={commonTexts.completed}
          names={[commonTexts.completed, browseTexts.notCompleted]}
          value={filters.completed}
          onChange={(completed) => onChange({ ...filters, completed })}
        />
      )}
      <YesNoSection
        title={browseTexts.saved}
        names={[browseTexts.saved, browseTexts.notSaved]}
        value={filters.saved}
        onChange={(saved) => onChange({ ...filters, saved })}
      />
      {list === 'workout' && (
        <SwitchRow
          title={browseTexts.onTheGoWorkout}
          leading={<Icon of={Smartphone} />}
          value={filters.onTheGoOnly}
          onChange={(onTheGoOnly) => onChange({ ...filters, onTheGoOnly })}
        />
      )}
    </>
  );
}
