import type { CSSProperties, ReactNode } from 'react';
import { UNKNOWN } from '#l10n/format.ts';
import css from './NumberWithUnitText.module.css';

interface NumberWithUnitTextProps {
  /** A number that was formatted by `l10n/format.ts`. */
  readonly value: string | undefined;
  readonly unit?: string | undefined;
  /** `large` for the main number of a page, `medium` for a tile, and `small` for a row. */
  readonly size?: 'large' | 'medium' | 'small' | undefined;
}

/** A number with a smaller unit, such as "12,345 lbs" or "72%". */
export const NumberWithUnitText = ({
  value = UNKNOWN,
  unit,
  size = 'medium',
}: NumberWithUnitTextProps) => (
  <span
    className={`${css.figure} ${css[size]}`}
    style={{ '--length': value.length } as CSSProperties}
  >
    {value}
    {value !== UNKNOWN && unit && (
      <>
        {unit !== '%' && ' '}
        <span className={unit === '%' ? css.percent : css[`${size}Unit`]}>{unit}</span>
      </>
    )}
  </span>
);

interface StatValueWithLabelProps extends NumberWithUnitTextProps {
  readonly label: ReactNode;
}

/** A number above its label. */
export const StatValueWithLabel = ({ label, ...figure }: StatValueWithLabelProps) => (
  <div className={css.labeled}>
    <NumberWithUnitText {...figure} />
    <span className={css.label}>{label}</span>
  </div>
);
