import { formatChange } from '#l10n/format.ts';
import css from './ChangeChip.module.css';
import { TagChip } from './TagChip.tsx';

interface ChangeChipProps {
  readonly value: number;
  readonly isPercentage?: boolean | undefined;
  /** For a figure that is no whole number. */
  readonly text?: string | undefined;
}

/** By how much a figure has changed: a gain is green, a loss red. */
export const ChangeChip = ({ value, isPercentage, text }: ChangeChipProps) => (
  <TagChip
    text={text ?? formatChange(value) + (isPercentage ? '%' : '')}
    className={value < 0 ? css.loss : value >= 0 ? css.gain : css.chip}
  />
);
