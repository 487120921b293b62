import type { CSSProperties, ReactNode } from 'react';
import css from './NumberWithUnitText.module.css';

interface NumberWithUnitTextProps {
  /** As `l10n/format.ts` writes it; a dash if there is none. */
  readonly value: string | undefined;
  readonly unit?: string | undefined;
  /** That of a page, of a tile, or of a row among many. */
  readonly size?: 'large' | 'medium' | 'small' | undefined;
}

/** "12,345 lbs", "72%": a figure, and smaller beside it what it counts. */
export const NumberWithUnitText = ({
  value = '',
  unit,
  size = 'medium',
}: NumberWithUnitTextProps) => (
  <span
    className={`${css.figure} ${css[size]}`}
    style={{ '--length': value.length || 1 } as CSSProperties}
  >
    {value || '—'}
    {value && unit && (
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
