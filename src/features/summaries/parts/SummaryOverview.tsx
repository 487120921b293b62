/*
 * Arranges the results of a workout from top to bottom and decides which of them a viewer gets.
 * Ownership matters most: the main figures, the calories and the program link are for the member's
 * own workouts, while the strength figures here are for those of others. SummaryOverview draws the
 * upper parts and ends with MoreResults, to which it passes the form clips as children. Many parts
 * read the store themselves and hide when their data is missing.
 */
import { ChevronRight } from 'lucide';
import type { ReactNode } from 'react';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { MuscleLegend } from '#design/cards/MuscleLegend.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { Section } from '#design/screen/Section.tsx';
import { StrengthScoreFigures } from '#features/content/StrengthScoreFigures.tsx';
import { CoachingCueClipsSection } from '#features/formFeedback/cards/CoachingCueClipsSection.tsx';
import type { SetClip } from '#features/formFeedback/setClips.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { scoresOf } from '#models/progress/strengthScoreValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { WorkoutMembersSection } from '../members/WorkoutMembersSection.tsx';
import { burnedCalories, hasResults, totalsOf } from '../workoutResults.ts';
import { HeartRateSection } from './HeartRateSection.tsx';
import { Calories, Earned, MainFigures } from './Results.tsx';
import css from './Summary.module.css';

interface SummaryOverviewProps {
  readonly history: WorkoutHistory;
  readonly ownerId: string;
  /**
   * Passed down instead of being worked out again, so the parts that receive it agree on whose
   * workout this is.
   */
  readonly isOwn: boolean;
  readonly breadcrumbs: EventBreadcrumbs;
  /** The filmed clips. Undefined while they are loading, and for workouts of others. */
  readonly clips: readonly SetClip[] | undefined;
  /**
   * Forwarded unchanged to the section with the clips, which is the only place that uses it here.
   */
  readonly onGoToMovements: (() => void) | undefined;
}

/**
 * Picks the shared props from the other interface, so a change of their types there applies here
 * too.
 */
interface MoreResultsProps extends Pick<SummaryOverviewProps, 'history' | 'ownerId' | 'isOwn'> {
  /** Shown above the muscles. */
  readonly children?: ReactNode;
}

/** Results at the end of every summary. Parts without data are hidden. */
export function MoreResults({ history, ownerId, isOwn, children }: MoreResultsProps) {
  // Keyed by the activity. A missing entry and an empty list both hide the section, including its
  // legend.
  const muscles = useFromStore((state) => state.workoutSummaryMuscleUtilizations?.get(history.id));
  // Needed only for the gender of the muscle map. Until the profile of another member is loaded,
  // the map gets 'preferNotToSay'; for the member's own workout it gets undefined.
  const owner = useFromStore((state) => state.userProfiles?.get(ownerId));
  // For workouts of others the calories aren't even computed, which hides that part.
  const burned = isOwn ? burnedCalories(history) : undefined;
  // The children sit between the heart rate and the muscles, so a caller can insert content there
  // without repeating the parts around it.
  return (
    <>
      {burned && <Calories burned={burned} />}
      <HeartRateSection history={history} />
      {children}
      {muscles && muscles.length > 0 && (
        <Section title={detailsTexts.targetedMuscles}>
          <div className={css.muscles}>
            <MuscleMapPair
              muscles={muscles}
              gender={isOwn ? undefined : (owner?.gender ?? 'preferNotToSay')}
              place="movement-summary"
            />
          </div>
          <MuscleLegend />
        </Section>
      )}
    </>
  );
}

/** The results of a workout. */
export function SummaryOverview(props: SummaryOverviewProps) {
  const { history, ownerId, isOwn, breadcrumbs, clips, onGoToMovements } = props;
  // Renamed because the program summary screen takes the enrollment under the name subscriptionId.
  // The link needs both ids, so a workout outside a program doesn't get one.
  const { programId, programEnrollmentId: subscriptionId } = history;
  // Baseline and first workouts measure a score. The member's own ones have another page.
  const score = useFromStore((state) => state.workoutActivityToStrengthScore?.get(history.id));
  // An empty list of clips differs from undefined here: the clip section is still drawn, with
  // hasClips set to false. Testing the length instead would hide it.
  return (
    <>
      {!isOwn && score && (
        <div className={css.measured}>
          <StrengthScoreFigures scores={scoresOf(score)} />
        </div>
      )}
      {isOwn && hasResults(history) && <MainFigures history={history} />}
      {history.liveSessionId !== undefined && (
        <WorkoutMembersSection
          liveSessionId={history.liveSessionId}
          ownerId={ownerId}
          isOwn={isOwn}
        />
      )}
      <Earned workoutActivityId={history.id} ownerId={ownerId} />
      {isOwn && programId !== undefined && subscriptionId !== undefined && (
        <div className={css.program}>
          <TextActionButton
            label={commonTexts.viewProgramSummary}
            onTap={() =>
              goTo('programSummary', {
                programId,
                subscriptionId,
                userId: ownerId,
                extra: breadcrumbs,
              })
            }
          />
          <Icon of={ChevronRight} size={16} />
        </div>
      )}
      <div className={css.totals}>
        <StatsTable sections={[{ rows: totalsOf(history, isOwn) }]} />
      </div>
      <MoreResults history={history} ownerId={ownerId} isOwn={isOwn}>
        {clips && (
          <CoachingCueClipsSection
            history={history}
            hasClips={clips.length > 0}
            onGoToMovements={onGoToMovements}
          />
        )}
      </MoreResults>
    </>
  );
}
