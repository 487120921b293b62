/*
 * Draws one tappable row with a preference's title, its current value and an optional description.
 */
import { ChevronRight } from 'lucide';
import { reportTap } from '#design/buttons/reportTap.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { slugify } from '#design/testKey.ts';
import { UNKNOWN } from '#l10n/format.ts';
import css from './PreferenceSummaryRow.module.css';

export interface PreferenceSummary {
  readonly testKey: string;
  readonly title: string;
  /**
   * If this is missing, the row shows the UNKNOWN text, while the reported tap carries undefined.
   * An empty string is shown as it is, since only null and undefined are replaced.
   */
  readonly value?: string | undefined;
  readonly description?: string | undefined;
  readonly onTap: () => void;
}

/** Shows a preference. A tap opens its editor. */
export const PreferenceSummaryRow = ({
  testKey,
  title,
  value,
  description = '',
  onTap,
}: PreferenceSummary) => (
  <Tappable
    feedback="ripple"
    testKey={testKey}
    onTap={() => {
      // Reported before onTap runs, so that the tap is logged ahead of whatever onTap starts.
      reportTap({ buttonText: value });
      onTap();
    }}
    className={css.row}
  >
    <span className={css.title}>
      {title}
      <Icon of={ChevronRight} size={16} />
    </span>
    <span className={css.value}>{value ?? UNKNOWN}</span>
    {description && (
      <span
        className={css.description}
        data-testid={`e2e:recommendation-${slugify(title)}-description`}
      >
        {description}
      </span>
    )}
  </Tappable>
);
