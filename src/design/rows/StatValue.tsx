import type { StatValueKind } from './statFigures.ts';
import { statFigures } from './statFigures.ts';
import css from './StatValue.module.css';

interface StatValueProps {
  readonly kind: StatValueKind;
  readonly value?: number | undefined;
  /** Stands where no value is known. */
  readonly fallback?: string | undefined;
}

/** A figure of a member's progress, with its unit. */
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
