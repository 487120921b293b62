import { Tappable } from '#design/buttons/Tappable.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount, selectMemberAchievements } from '#store/selectors.ts';
import { openAchievementDetails } from '../openAchievementDetails.ts';
import css from './ProgramSummary.module.css';

/** What the member has earned in the workouts of a program. */
export function ProgramAchievements({ enrollment }: { readonly enrollment: ProgramEnrollment }) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const known = useFromStore(selectMemberAchievements) ?? [];
  const workoutIds = new Set(enrollment.workoutSummaries.map(({ id }) => id));
  const earned = known.filter(({ workoutActivityId = '' }) => workoutIds.has(workoutActivityId));
  if (isClinic || earned.length === 0) return null;
  return (
    <section>
      <h2 className={css.heading}>{commonTexts.achievements}</h2>
      <div className={css.badges}>
        {earned.map(({ achievementId, name, iconAssetId, assetId }, initialPage) => (
          <Tappable
            key={achievementId}
            label={name}
            onTap={() => openAchievementDetails(earned, { initialPage })}
            className={css.badge}
          >
            <AssetImage assetId={iconAssetId ?? assetId} />
          </Tappable>
        ))}
      </div>
    </section>
  );
}
