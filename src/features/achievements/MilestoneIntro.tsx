import type { CSSProperties } from 'react';
import { milestoneIcons } from '#design/figures/AchievementBadge.tsx';
import { Icon } from '#design/images/Icon.tsx';
import type { HighlightKind } from '#models/progress/highlightKind.ts';
import css from './MilestoneIntro.module.css';

/** Fills the page with the color of a milestone before its badge appears. */
export const MilestoneIntro = ({ kind }: { readonly kind: HighlightKind }) => (
  <div
    aria-hidden
    className={css.intro}
    style={{ '--color': `var(--metricColor-${kind})` } as CSSProperties}
  >
    <Icon of={milestoneIcons[kind]} className={css.icon} />
  </div>
);
