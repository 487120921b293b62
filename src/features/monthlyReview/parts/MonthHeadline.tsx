import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { FadeVisibility } from '#design/motion/FadeVisibility.tsx';
import css from './MonthHeadline.module.css';

interface MonthHeadlineProps {
  /** Second line of each caption. */
  readonly monthText: string;
  readonly value: string;
  readonly unit?: string | undefined;
  /** Increase from the previous month, in percent. */
  readonly gain: number;
  readonly isGainShown?: boolean | undefined;
  /** All captions that the value can have. */
  readonly captions: readonly string[];
  /** Index of the current caption. */
  readonly captionAt?: number | undefined;
}

/** Shows the main value of the month, or of a week. */
export const MonthHeadline = ({
  monthText,
  value,
  unit,
  gain,
  isGainShown = true,
  captions,
  captionAt = 0,
}: MonthHeadlineProps) => (
  <div className={css.headline}>
    <div className={css.value}>
      <NumberWithUnitText value={value} unit={unit} size="large" />
      {gain > 0 && (
        <FadeVisibility isVisible={isGainShown}>
          <ChangeChip value={gain} isPercentage />
        </FadeVisibility>
      )}
    </div>
    <div className={css.captions}>
      {captions.map((caption, index) => (
        <p key={caption} inert={index !== captionAt}>
          <span>{caption}</span>
          <span>{monthText}</span>
        </p>
      ))}
    </div>
  </div>
);
