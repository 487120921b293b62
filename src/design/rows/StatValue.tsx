import type { StatValueKind } from './statFigures.ts';
import { statFigures } from './statFigures.ts';
import css from './StatValue.module.css';

interface StatValueProps {
  readonly kind: StatValueKind;
  readonly value?: number | undefined;
  /** Shown if the value is unknown. */
  readonly fallback?: string | undefined;
}

/** A number from the member's statistics, with its unit. */
export const StatValue = ({ kind, value = NaN, fallback }: StatValueProps) => (
  <span className={`${css.value} ${css[kind] ?? ''} ${value > 0 ? css.positive : ''}`}>
    {statFigures(kind, value, fallback).map(({ number, unit }) => (
      <span key={unit ?? ''}>
        {number}
        {unit && <span className={css.unit}>{unit}</span>}
      </span>
    ))}
  </span>
);
