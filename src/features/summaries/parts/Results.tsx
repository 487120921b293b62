/*
 * Holds three independent parts of a summary: the main figures, the earned achievements and the
 * burned calories. The main figures and the calories are drawn purely from their props, so the
 * caller decides whether they appear. The achievements are looked up in the store by owner and
 * then narrowed to one workout, and that part hides itself when nothing is left to show.
 */
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { EarnedBadge } from '#design/figures/AchievementBadge.tsx';
import { NumberWithUnitText, StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { ProgressRing } from '#design/figures/ProgressRing.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { Section } from '#design/screen/Section.tsx';
import { openAchievementDetails } from '#features/achievements/openAchievementDetails.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { BurnedCalories, WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import css from './Summary.module.css';

/** The duration of a workout, and the completed part of its planned reps. */
export function MainFigures({ history }: { readonly history: WorkoutHistory }) {
  // The NaN default makes a missing goal fail the isFinite check, so the total reps are shown
  // instead of the ring. A percentage of 85 fills the ring to 0.85 and is printed as 85 with a
  // percent sign.
  const { totalDuration, repGoalPercentage = NaN, totalReps, timeUnderTension } = history;
  // Only undefined hides the time under tension. A value of 0 is still shown as a duration.
  return (
    <div className={css.figures}>
      <StatValueWithLabel value={formatClockDuration(totalDuration)} label={commonTexts.duration} />
      {Number.isFinite(repGoalPercentage) ? (
        <div data-testid="e2e:workout-summary-progress" className={css.ring}>
          <ProgressRing progress={repGoalPercentage / 100} size={116} thick />
          <StatValueWithLabel
            value={formatWholeNumber(repGoalPercentage)}
            unit="%"
            label={progressTexts.movementTarget}
          />
        </div>
      ) : (
        <StatValueWithLabel
          value={formatWholeNumber(totalReps)}
          label={summariesTexts.totalReps('titleCase')}
        />
      )}
      {timeUnderTension !== undefined && (
        <StatValueWithLabel
          value={formatClockDuration(timeUnderTension)}
          label={summariesTexts.timeUnderTension('sentenceCase')}
        />
      )}
    </div>
  );
}

interface EarnedProps {
  readonly workoutActivityId: string;
  /**
   * Selects the achievements in the store, and decides whether they can be opened by comparison
   * with the signed-in member.
   */
  readonly ownerId: string;
}

/** The achievements that a workout earned. Only the member's own can be opened. */
export function Earned({ workoutActivityId, ownerId }: EarnedProps) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const isOwn = useFromStore(selectSignedInMemberId) === ownerId;
  const known = useFromStore((state) => state.userAchievements?.get(ownerId)) ?? [];
  // The position in this filtered list serves as the initial page, so openAchievementDetails must
  // receive the same list in the same order. Passing the unfiltered list would open the wrong
  // achievement.
  const earned = known.filter((one) => one.workoutActivityId === workoutActivityId);
  // Clinic accounts never see this section, even if the workout earned something. The exit follows
  // the hooks because their order must not change between renders.
  if (isClinic || earned.length === 0) return null;
  return (
    <Section title={commonTexts.numAchievements(earned.length)}>
      <div className={css.badges}>
        {earned.map((one, initialPage) => (
          <Tappable
            key={one.achievementId}
            onTap={isOwn ? () => openAchievementDetails(earned, { initialPage }) : undefined}
            cta={{ buttonText: one.name, destination: 'Achievement Details' }}
            testKey={`e2e:${one.name.replaceAll(' ', '-').toLowerCase()}-item`}
            className={css.badge}
          >
            <span className={css.badgePicture}>
              <EarnedBadge entry={one} />
            </span>
            {one.name}
          </Tappable>
        ))}
      </div>
    </Section>
  );
}

/** The burned calories, and the source of the value. */
export function Calories({ burned }: { readonly burned: BurnedCalories }) {
  // This one flag picks both the label and the dialog text, so they can't disagree. Any other
  // algorithm value is presented as a calculation by the watch.
  const isOurs = burned.algorithm === 'wexal';
  const explain = () =>
    showAlert(
      summariesTexts.caloriesBurnedInfoDialogTitle,
      isOurs
        ? summariesTexts.caloriesBurnedInfoDialogContentWexal
        : summariesTexts.caloriesBurnedInfoDialogContentAppleWatch,
    );
  return (
    <div className={css.calories}>
      <span className={css.caloriesName}>
        {summariesTexts.calories}
        <InfoButton about={summariesTexts.calories} onTap={() => void explain()} />
        <span className={css.source}>
          {isOurs ? summariesTexts.wexalsCalculation : summariesTexts.appleWatchCalculation}
        </span>
      </span>
      <NumberWithUnitText
        value={formatWholeNumber(burned.caloriesBurned)}
        unit={summariesTexts.kcal}
      />
    </div>
  );
}
