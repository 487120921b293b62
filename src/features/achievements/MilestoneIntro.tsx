import type { CSSProperties } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import { milestoneIcons } from './AchievementBadge.tsx';
import type { HighlightKind } from './highlightKind.ts';
import css from './MilestoneIntro.module.css';

/** The colour of a milestone fills the page, before the badge lands out of it. */
export const MilestoneIntro = ({ kind }: { readonly kind: HighlightKind }) => (
  <div
    aria-hidden
    className={css.intro}
    style={{ '--colour': `var(--metricColor-${kind})` } as CSSProperties}
  >
    <Icon of={milestoneIcons[kind]} className={css.icon} />
  </div>
);
