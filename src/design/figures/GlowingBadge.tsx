/*
 * Wraps an earned badge in an element that hands its color to the styles as `--glow`. Milestones
 * use the color variable of their kind, and other badges a color obtained from their picture.
 */
import type { CSSProperties } from 'react';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import { useContrastingColor } from '../images/palette/dominantColor.ts';
import type { EarnedBadgeProps } from './AchievementBadge.tsx';
import { EarnedBadge } from './AchievementBadge.tsx';
import css from './GlowingBadge.module.css';

/** Fills its parent. The badge is on two discs in its own color, which grow behind it. */
export function GlowingBadge({ entry }: EarnedBadgeProps) {
  const { achievement, assetId } = entry;
  const kind = achievement && highlightKindOf(achievement);
  // Hooks must run on each render, so milestones pass undefined instead of skipping the call.
  const ofPicture = useContrastingColor(kind ? undefined : (achievement?.assetId ?? assetId));
  const glow = kind ? `var(--metricColor-${kind})` : ofPicture;
  return (
    <span className={css.glow} style={{ '--glow': glow } as CSSProperties}>
      <span className={css.badge}>
        <EarnedBadge entry={entry} />
      </span>
    </span>
  );
}
