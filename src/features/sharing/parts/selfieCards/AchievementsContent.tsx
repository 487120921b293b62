/*
 * Renders the given achievements twice, first as badges and then as a list of names, both in the
 * order of the array. The achievement id is the key in both, so it must not occur twice.
 */
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import type { UserAchievement } from '#models/progress/achievements.ts';
import css from './Content.module.css';

export const AchievementsContent = ({
  achievements,
}: {
  readonly achievements: readonly UserAchievement[];
}) => (
  <div className={css.achievements}>
    <div className={css.badges}>
      {achievements.map((one) => (
        <span key={one.achievementId} className={css.achievement}>
          <EarnedBadge entry={one} />
        </span>
      ))}
    </div>
    <ul className={css.names}>
      {achievements.map(({ achievementId, name }) => (
        <li key={achievementId}>{name}</li>
      ))}
    </ul>
  </div>
);
