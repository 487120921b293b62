/*
 * Shows badges for the achievements whose workout belongs to the given enrollment. It joins two
 * sources by workout id: the workout summaries of the enrollment and the member's achievements in
 * the store. It requests nothing itself, so the screen around it has to load the achievements.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { openAchievementDetails } from '#features/achievements/openAchievementDetails.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount, selectMemberAchievements } from '#store/selectors.ts';
import css from './ProgramSummary.module.css';

/** The achievements that the member has earned in the workouts of a program. */
export function ProgramAchievements({ enrollment }: { readonly enrollment: ProgramEnrollment }) {
  const isClinic = useFromStore(selectIsClinicAccount);
  // Until the achievements are in the store, the list is empty and the section stays hidden.
  const known = useFromStore(selectMemberAchievements) ?? [];
  const workoutIds = new Set(enrollment.workoutSummaries.map(({ id }) => id));
  const earned = known.filter(({ workoutActivityId = '' }) => workoutIds.has(workoutActivityId));
  // This return has to stay below the store hooks, because React needs the same hooks in each
  // render.
  if (isClinic || earned.length === 0) return null;
  return (
    <section>
      <h2 className={css.heading}>{commonTexts.achievements}</h2>
      <div className={css.badges}>
        {earned.map((one, initialPage) => (
          <Tappable
            key={one.achievementId}
            label={one.name}
            cta={{ buttonText: one.name, destination: 'Achievement Details' }}
            onTap={() => openAchievementDetails(earned, { initialPage })}
            className={css.badge}
          >
            <EarnedBadge entry={one} />
          </Tappable>
        ))}
      </div>
    </section>
  );
}
