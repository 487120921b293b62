import { formatChange } from '#l10n/format.ts';
import css from './ChangeChip.module.css';
import { TagChip } from './TagChip.tsx';

interface ChangeChipProps {
  readonly value: number;
  readonly isPercentage?: boolean | undefined;
  /** Replaces the formatted `value`, for numbers that aren't whole. */
  readonly text?: string | undefined;
}

/** Shows by how much a value has changed, with increases in green and decreases in red. */
export const ChangeChip = ({ value, isPercentage, text }: ChangeChipProps) => (
  <TagChip
    text={text ?? formatChange(value) + (isPercentage ? '%' : '')}
    className={value < 0 ? css.loss : value >= 0 ? css.gain : css.chip}
  />
);
