/*
 * Renders one filter option as a dropdown with a row for each item, a summary of the selection,
 * and extras for some roles, such as the body map for muscle groups. The selection comes in
 * through props and goes out through callbacks, so the parent owns it. Which callbacks are given
 * also sets the mode: onClear makes it a single choice with an extra "any" row, and onExclude adds
 * a second column for exclusion.
 */
import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { DropdownSection } from '#design/rows/DropdownSection.tsx';
import { FilterOptionRow } from '#design/rows/FilterOptionRow.tsx';
import { slugify } from '#design/testKey.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { FilterOption } from '#models/catalogue/filters.ts';
import { FilterItem } from '#models/catalogue/filters.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import type { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import css from './FilterSection.module.css';
import { filterSummary } from './filterSummary.ts';
import { MuscleReadiness, MuscleReadinessLegend } from './MuscleReadiness.tsx';
import type { OptionRole } from './optionRoles.ts';
import { roleOf } from './optionRoles.ts';

/** Also compares the option names, because two options can contain an item with the same id. */
const isAmong = (items: readonly FilterItem[], { id, optionName }: FilterItem): boolean =>
  items.some((item) => item.id === id && item.optionName === optionName);

/** Returns the name of an item, with an image or the muscle's readiness before it. */
function labelOf(item: FilterItem, role: OptionRole | undefined): ReactNode {
  // Coaches use their main picture and other roles the icon. An item without the matching asset id
  // gets no picture, only its name.
  const pictureId = role === 'coaches' ? item.assetId : item.iconAssetId;
  return (
    <>
      {role === 'muscleGroups' && (
        <span className={css.readiness}>
          <MuscleReadiness name={item.name} />
        </span>
      )}
      {pictureId !== undefined && (
        <span className={role === 'coaches' ? css.coach : css.icon}>
          <AssetImage assetId={pictureId} />
        </span>
      )}
      {item.name}
    </>
  );
}

/** Shows the selected muscles on a body. */
const Body = ({ chosen }: { readonly chosen: readonly FilterItem[] }) => (
  <div className={css.body}>
    <MuscleMapPair
      muscles={chosen.map(({ name }): MuscleGroupUtilization => ({
        muscleGroup: MuscleGroup.read(name),
        value: 100,
      }))}
    />
  </div>
);

interface FilterSectionProps {
  readonly option: FilterOption;
  /** The selected items of all options. */
  readonly chosen: readonly FilterItem[];
  /**
   * May hold items of other options as well, since each row looks itself up by id and option name.
   */
  readonly excluded?: readonly FilterItem[] | undefined;
  /**
   * Called with the tapped item whether or not it is already selected, so the parent decides if a
   * tap adds or removes it.
   */
  readonly onChoose: (item: FilterItem) => void;
  /** Called when the member excludes an item. Without it, items can't be excluded. */
  readonly onExclude?: ((item: FilterItem) => void) | undefined;
  /** Called to clear the selection of an option with a single choice. */
  readonly onClear?: (() => void) | undefined;
  /** True if the section is initially scrolled into view. */
  readonly isFocused?: boolean | undefined;
}

/**
 * Stands for "no selection" in a single choice. It is used only to draw the row: a tap on it calls
 * onClear, so this item is never passed to onChoose.
 */
const anyItem = FilterItem.make({ id: commonTexts.any, name: commonTexts.any });

/** A section with the items of one filter option. */
export function FilterSection({
  option,
  chosen,
  excluded = [],
  onChoose,
  onExclude,
  onClear,
  isFocused = false,
}: FilterSectionProps) {
  const element = useRef<HTMLDivElement>(null);
  // Effects run after the element is in the page, and the div below is rendered in each case, so
  // the ref is set by then. The effect depends on isFocused alone, so choosing items doesn't
  // scroll the page again.
  useEffect(() => {
    if (isFocused) element.current!.scrollIntoView({ behavior: scrollBehavior() });
  }, [isFocused]);
  const role = roleOf(option);
  // `chosen` spans all options, so it is cut down to this one. If it holds id 'a' of option X and
  // id 'b' of option Y, the section for X gets only 'a'. The result follows the order of
  // option.items, not the order in which items were chosen.
  const own = option.items.filter((item) => isAmong(chosen, item));
  // There is no separate prop for the mode. Passing onClear is what turns the rows into a single
  // choice.
  const isMultiple = !onClear;
  const summary = filterSummary(option, own);
  // An empty `own` marks the "any" row as selected, and an empty summary leaves out the subtitle.
  // The focused section also starts open, so that its items are in view after the scroll.
  return (
    <div
      ref={element}
      data-testid={`e2e:${slugify(option.name ?? option.id)}-dropdown-expansion-tile`}
      className={css.section}
    >
      <DropdownSection
        title={option.name ?? ''}
        badge={option.isNew && <TagChip text={commonTexts.newLabel} />}
        subtitle={
          summary && <span data-testid={`e2e:${slugify(summary)}-selected-label`}>{summary}</span>
        }
        isOpen={isFocused}
        hasOneChoice={!isMultiple}
      >
        {role === 'muscleGroups' && <Body chosen={own} />}
        {onExclude && (
          <div className={css.headings}>
            <span>{browseTexts.include}</span>
            <span>{commonTexts.exclude}</span>
          </div>
        )}
        {onClear && (
          <FilterOptionRow
            item={anyItem}
            isSelected={own.length === 0}
            isMultiple={false}
            onSelect={onClear}
          />
        )}
        {option.items.map((item) => (
          <FilterOptionRow
            key={item.id}
            item={item}
            isSelected={isAmong(own, item)}
            isMultiple={isMultiple}
            onSelect={() => onChoose(item)}
            isExcluded={isAmong(excluded, item)}
            onExclude={onExclude && (() => onExclude(item))}
          >
            {labelOf(item, role)}
          </FilterOptionRow>
        ))}
        {role === 'muscleGroups' && <MuscleReadinessLegend />}
      </DropdownSection>
    </div>
  );
}
