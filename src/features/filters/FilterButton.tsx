/*
 * A button that leads to a list's filters, with a badge that appears only when the count is above
 * zero.
 */
import { SlidersHorizontal } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import css from './FilterButton.module.css';

interface FilterButtonProps {
  /** Number of active filters. */
  readonly count: number;
  /**
   * Passed on only as part of `cta`, like the destination and the screen title. What a tap does is
   * decided by onTap alone.
   */
  readonly tabLabel?: string | undefined;
  readonly destination: string;
  /**
   * Falls back to the text for "explore" when left out.
   */
  readonly screenTitle?: string | undefined;
  readonly onTap: () => void;
  readonly testKey?: string | undefined;
}

/** Opens the filters of a list, and shows the number of active ones. */
export const FilterButton = ({
  count,
  tabLabel,
  destination,
  screenTitle = commonTexts.explore,
  onTap,
  testKey,
}: FilterButtonProps) => (
  <AppButton
    size="medium"
    label={commonTexts.filter}
    leadingIcon={<Icon of={SlidersHorizontal} size={20} />}
    trailingIcon={count > 0 && <span className={css.count}>{count}</span>}
    cta={{ buttonText: commonTexts.filter, screenTitle, screenTab: tabLabel, destination }}
    onTap={onTap}
    testKey={testKey}
  />
);
