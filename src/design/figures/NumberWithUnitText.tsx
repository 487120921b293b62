import type { CSSProperties, ReactNode } from 'react';
import { UNKNOWN } from '#l10n/format.ts';
import css from './NumberWithUnitText.module.css';

interface NumberWithUnitTextProps {
  /** As `l10n/format.ts` writes it. */
  readonly value: string | undefined;
  readonly unit?: string | undefined;
  /** That of a page, of a tile, or of a row among many. */
  readonly size?: 'large' | 'medium' | 'small' | undefined;
}

/** "12,345 lbs", "72%": a figure, and smaller beside it what it counts. */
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

/** A figure above its name. */
export const StatValueWithLabel = ({ label, ...figure }: StatValueWithLabelProps) => (
  <div className={css.labelled}>
    <NumberWithUnitText {...figure} />
    <span className={css.label}>{label}</span>
  </div>
);
