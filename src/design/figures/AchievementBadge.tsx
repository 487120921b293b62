/*
 * Draws an achievement either as a picture or, when `highlightKindOf` finds a kind, as a milestone
 * badge. That kind selects the color variable, the icon and the progress value in the store, so
 * all three depend on the same lookup. Only a milestone in the state `next` reads the store,
 * through `Progress`.
 */
import { Check, Clock, Flame, Plus, Target } from 'lucide';
import type { CSSProperties } from 'react';
import { milestoneValue } from '#l10n/records/milestoneValue.ts';
import type { Achievement, UserAchievement } from '#models/progress/achievements.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectMilestoneProgress } from '#store/selectors.ts';
import { AssetImage } from '../images/AssetImage.tsx';
import { Icon } from '../images/Icon.tsx';
import css from './AchievementBadge.module.css';
import { LoadingSpinner } from './LoadingSpinner.tsx';

/**
 * The badge looks up its icon here by kind, so the keys must cover each kind that
 * `highlightKindOf` can return.
 */
export const milestoneIcons = {
  streak: Flame,
  volume: Plus,
  weeklyTargetHit: Target,
  timeUnderTension: Clock,
  workout: Check,
};

interface AchievementBadgeProps {
  readonly achievement: Achievement;
  /** `next` also shows the progress towards a milestone. `locked` is for all later ones. */
  readonly state?: 'earned' | 'next' | 'locked' | undefined;
}

/** The progress towards a milestone, as a line around the badge. */
function Progress({ achievement }: { readonly achievement: Achievement }) {
  // Can't be undefined here, because `AchievementBadge` renders this only after it has found a
  // kind.
  const kind = highlightKindOf(achievement)!;
  const current = useFromStore((state) => selectMilestoneProgress(state)[kind]);
  // A missing or zero target also ends here, which keeps the division below from giving `NaN` or
  // infinity.
  if (current === undefined || !achievement.value) return <LoadingSpinner />;
  // With `pathLength` 1, the share is the length of the dash: 30 of 40 gives "0.75 1". The gap of
  // 1 is long enough that no second dash begins. Values beyond the target stay a full circle.
  const share = Math.min(current / achievement.value, 1);
  return (
    <svg aria-hidden viewBox="0 0 72 72" className={css.progress}>
      <circle cx={36} cy={36} r={35} pathLength={1} style={{ strokeDasharray: `${share} 1` }} />
    </svg>
  );
}

/** Fills its parent. Milestones show a number, other achievements an image. */
export function AchievementBadge({ achievement, state = 'earned' }: AchievementBadgeProps) {
  const kind = highlightKindOf(achievement);
  if (kind === undefined)
    return (
      <span className={`${css.badge} ${css[state]}`}>
        <AssetImage assetId={achievement.assetId} />
      </span>
    );
  const color = { '--color': `var(--metricColor-${kind})` } as CSSProperties;
  return (
    <span aria-hidden className={`${css.badge} ${css.milestone} ${css[state]}`} style={color}>
      {state === 'next' && <Progress achievement={achievement} />}
      <span className={css.value}>{milestoneValue(achievement)}</span>
      <Icon of={milestoneIcons[kind]} className={css.icon} />
    </span>
  );
}

export interface EarnedBadgeProps {
  readonly entry: Pick<UserAchievement, 'achievement' | 'assetId'>;
}

/** The badge of an achievement that a member has earned. */
export const EarnedBadge = ({ entry }: EarnedBadgeProps) =>
  entry.achievement ? (
    <AchievementBadge achievement={entry.achievement} />
  ) : (
    <AssetImage assetId={entry.assetId} />
  );
