/*
 * Draws an earned achievement for a shared image in two forms: a square card with a glowing badge
 * and a description, and a caption that goes over a photo and has a smaller badge without the
 * description. Both end with the member's name and a date.
 */
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { GlowingBadge } from '#design/figures/GlowingBadge.tsx';
import { Logo } from '#design/images/Logo.tsx';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { earnedAt } from '#models/progress/achievements.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectDoneWorkout } from '#store/selectors.ts';
import { NameAndDate } from './NameAndDate.tsx';
import css from './ShareCards.module.css';

interface AchievementProps {
  readonly achievement: UserAchievement;
}

/** Shows an achievement with its date, as a square of 320 pixels. */
export function AchievementShareCard({ achievement }: AchievementProps) {
  const { name, shortDescription, workoutActivityId } = achievement;
  // The card prefers the time of the workout that belongs to the achievement. If the store has no
  // such workout, it falls back to `earnedAt`, which the caption uses directly, so the two forms
  // can show different dates.
  const workout = useFromStore((state) => selectDoneWorkout(state, workoutActivityId));
  return (
    <div className={`${css.card} ${css.achievement}`}>
      <Logo className={css.logo} />
      <span className={css.largeBadge}>
        <GlowingBadge entry={achievement} />
      </span>
      <h2 className={css.title}>{name}</h2>
      <p className={css.description}>{shortDescription}</p>
      <NameAndDate at={workout ? historyDisplayTime(workout) : earnedAt(achievement)} />
    </div>
  );
}

/** Shows an achievement on top of a photo. */
export const AchievementShareCaption = ({ achievement }: AchievementProps) => (
  <div className={css.caption}>
    <Logo className={css.logo} />
    <h2 className={css.title}>{achievement.name}</h2>
    <span className={css.smallBadge}>
      <EarnedBadge entry={achievement} />
    </span>
    <NameAndDate at={earnedAt(achievement)} />
  </div>
);
