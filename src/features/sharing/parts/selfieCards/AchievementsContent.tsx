import { AssetImage } from '#design/images/AssetImage.tsx';
import type { UserAchievement } from '#models/progress/achievements.ts';
import css from './Content.module.css';

export const AchievementsContent = ({
  achievements,
}: {
  readonly achievements: readonly UserAchievement[];
}) => (
  <div className={css.achievements}>
    <div className={css.badges}>
      {achievements.map(({ achievementId, iconAssetId, assetId }) => (
        <span key={achievementId} className={css.achievement}>
          <AssetImage assetId={iconAssetId ?? assetId} />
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
