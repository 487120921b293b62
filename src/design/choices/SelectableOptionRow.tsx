/*
 * Wraps the texts and the input in one label, so that a tap anywhere on the card changes the
 * choice. Unless isMultiple is set, the input is a radio button and needs a ChoiceGroup around the
 * cards.
 */
import { lightImpactHaptic } from '#host/haptics.ts';
import type { Choice } from './Mark.tsx';
import { Mark } from './Mark.tsx';
import css from './SelectableOptionRow.module.css';

interface SelectableOptionRowProps extends Choice {
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly description?: string | undefined;
  /** True if several options can be selected. */
  readonly isMultiple?: boolean | undefined;
  readonly isCompact?: boolean | undefined;
}

/** An option as a card that is as wide as the page. */
export const SelectableOptionRow = ({
  title,
  subtitle,
  description,
  isMultiple = false,
  isCompact = false,
  onChange,
  ...choice
}: SelectableOptionRowProps) => {
  // Also runs with false when a selected radio button is tapped again. Pass it to Mark only if
  // onChange exists, because Mark disables inputs without a handler.
  const choose = (value: boolean) => {
    lightImpactHaptic();
    onChange?.(value);
  };
  return (
    <label className={`${css.card} ${isCompact ? css.compact : ''}`}>
      <span className={css.text}>
        <span className={css.title}>{title}</span>
        {subtitle && <span className={css.subtitle}>{subtitle}</span>}
        {description && <span className={css.description}>{description}</span>}
      </span>
      <Mark isSingle={!isMultiple} onChange={onChange && choose} {...choice} />
    </label>
  );
};
