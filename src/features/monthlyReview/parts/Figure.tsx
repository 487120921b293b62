import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { inTestKey } from '#design/testKey.ts';
import css from './Figure.module.css';

interface FigureProps {
  readonly value: string;
  readonly unit?: string | undefined;
  /** In percent, above the month before. */
  readonly gain: number;
  readonly caption: string;
  /** One among others, on a ground of its own. */
  readonly isTile?: boolean | undefined;
}

/** A figure of the month above its name, with what it has gained. */
export const Figure = ({ value, unit, gain, caption, isTile = false }: FigureProps) => (
  <div className={isTile ? css.tile : css.figure}>
    <p className={css.value}>
      <span data-testid={`e2e:monthly-stats-${inTestKey(caption)}-value`}>
        <NumberWithUnitText value={value} unit={unit} size={isTile ? 'medium' : 'large'} />
      </span>
      {gain > 0 && <ChangeChip value={gain} isPercentage />}
    </p>
    <p className={css.caption}>{caption}</p>
  </div>
);
