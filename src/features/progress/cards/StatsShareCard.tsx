/*
 * Lays out one headline figure above a list of labelled statistics, all of them supplied by the
 * caller. A row of the kind 'text' prints its text as it is, while the other kinds go through
 * StatValue, which gets the text as its fallback.
 */
import { Logo } from '#design/images/Logo.tsx';
import type { StatValueKind } from '#design/rows/statFigures.ts';
import { StatValue } from '#design/rows/StatValue.tsx';
import { NameAndDate } from '#features/sharing/cards/NameAndDate.tsx';
import { now } from '#models/kernel/dateTime.ts';
import css from './ProgressShareCards.module.css';

/**
 * The labels serve as React keys, so they must differ within a card. In a row of the kind 'text',
 * the value is ignored.
 */
export interface StatsShareCardProps {
  readonly figure: string;
  readonly title: string;
  /** Each row has a value, or a text that takes up one line. */
  readonly rows: readonly (readonly [
    label: string,
    kind: StatValueKind,
    value: number | undefined,
    text?: string | undefined,
  ])[];
}

/** A share card with a main value and related statistics. 320 × 320 pixels. */
export const StatsShareCard = ({ figure, title, rows }: StatsShareCardProps) => (
  <div className={css.card}>
    <Logo className={css.logo} />
    <p className={css.figure}>{figure}</p>
    <h2 className={css.caption}>{title}</h2>
    <dl className={css.rows}>
      {rows.map(([label, kind, value, text]) => (
        <div key={label} className={css.row}>
          <dt className={css.label}>{label}</dt>
          <dd className={css.value}>
            {kind === 'text' ? text : <StatValue kind={kind} value={value} fallback={text} />}
          </dd>
        </div>
      ))}
    </dl>
    <NameAndDate at={now()} />
  </div>
);
