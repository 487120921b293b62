/*
 * Draws a completed workout for a shared image: its picture, title, known facts, one row of
 * results and the signature. The row holds either badges or the figures of the workout, never
 * both. The facts come from `useHistoryFacts`, and the date is that of the workout even when
 * achievements are shown.
 */
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { activityFigures } from '#features/content/activityFigures.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { CardFigure } from './CardFigure.tsx';
import { NameAndDate } from './NameAndDate.tsx';
import css from './ShareCards.module.css';
import { useHistoryFacts } from './useHistoryFacts.ts';

interface WorkoutSummaryShareCardProps {
  /**
   * The picture, title, facts and date come from this workout in both cases. An empty list of
   * achievements counts as none, so the card then shows the figures.
   */
  readonly workout: WorkoutHistory;
  /** Replace the values of the workout. */
  readonly achievements?: readonly UserAchievement[] | undefined;
}

/** Shows a completed workout, as a square of 320 pixels. */
export function WorkoutSummaryShareCard({
  workout,
  achievements = [],
}: WorkoutSummaryShareCardProps) {
  // May be an empty string, for example for a free lift that isn't external. The paragraph is then
  // left out, so that it takes no space on the card.
  const facts = useHistoryFacts(workout);
  return (
    <div className={css.card}>
      <div className={css.picture}>
        <AssetImage assetId={workout.assetId} />
      </div>
      <div className={css.workout}>
        <Logo className={css.logo} />
        <h2 className={css.title}>{workoutHistoryDisplayTitle(workout)}</h2>
        {facts && <p className={css.facts}>{facts}</p>}
        <div className={achievements.length > 0 ? css.badges : css.row}>
          {achievements.length > 0
            ? achievements.map((one) => (
                <span key={one.achievementId} className={css.smallBadge}>
                  <EarnedBadge entry={one} />
                </span>
              ))
            : activityFigures(workout).map(({ label, value }) => (
                <CardFigure key={label} value={value} label={label} />
              ))}
        </div>
        <NameAndDate at={historyDisplayTime(workout)} />
      </div>
    </div>
  );
}
