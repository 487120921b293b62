import type { StatValueKind } from './statFigures.ts';
import css from './StatsTable.module.css';
import { StatValue } from './StatValue.tsx';

export interface StatsTableRow {
  readonly label: string;
  /** A second line below the label. */
  readonly fact?: string | undefined;
  readonly kind: StatValueKind;
  readonly value?: number | undefined;
  /** Shown if the value is unknown. */
  readonly fallback?: string | undefined;
}

export interface StatsTableSection {
  readonly title?: string | undefined;
  readonly rows: readonly StatsTableRow[];
  readonly hideDividers?: boolean | undefined;
}

/** A table of labels and values. */
export const StatsTable = ({ sections }: { readonly sections: readonly StatsTableSection[] }) =>
  sections.map(({ title, rows, hideDividers }, index) => (
    <section key={title ?? index} className={css.section}>
      {title && <h2 className={css.title}>{title}</h2>}
      <dl className={`${css.rows} ${hideDividers ? '' : css.divided}`}>
        {rows.map(({ label, fact, ...value }) => (
          <div key={label} className={css.row}>
            <dt className={css.label}>
              {label}
              {fact && <span className={css.fact}>{fact}</span>}
            </dt>
            <dd className={css.figure}>
              <StatValue {...value} />
            </dd>
          </div>
        ))}
      </dl>
    </section>
  ));
