/*
 * Shows the clips of one workout as cards that can be swiped, above a row that opens the workout's
 * summary. The screen loads the summary and the clips, but draws from the store, so a clip that is
 * deleted elsewhere disappears here, too. It passes the history and the clip items to Review once
 * enough is known, even if a part of the load failed. Review then decides between the cards, a
 * notice for a workout without clips, and closing the page.
 */
import { Info } from 'lucide';
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { coachLine } from '#features/content/coachLine.ts';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { computeProgramWorkoutOrdinal, isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ClipCard } from './cards/ClipCard.tsx';
import type { ClipItem } from './cards/clipItems.ts';
import { selectClipItems } from './cards/clipItems.ts';
import { ClipNotice } from './cards/ClipNotice.tsx';
import { openSetFeedback } from './openSetFeedback.ts';
import { areSetsKnown, loadWorkoutClips } from './setClips.ts';
import css from './WexalVisionReviewFeedbackScreen.module.css';

const explain = () =>
  showAppModal({
    title: formFeedbackTexts.clipsWithFeedbackTitle,
    message: formFeedbackTexts.clipsWithFeedbackDescription,
    buttons: [{ label: commonTexts.gotIt }],
  });

async function loadReview(userId: string, id: string) {
  // Both requests run at the same time, as neither needs the other's answer.
  const [summary, feedback] = await Promise.all([
    apiRequest(endpoints.workoutSummary, { params: { userId, id } }),
    loadWorkoutClips(userId, id, true),
  ]);
  // The result is one flat list: the answer for the summary first, then those for the clips.
  return [summary, ...feedback];
}

/** Returns a line such as "Coach Mara • Full • Beginner • Workout 7". */
function factsOf(history: WorkoutHistory, coach: string | undefined): string {
  const { targetArea, level, workoutType } = history;
  // Free lifts get no facts. This check comes first, so it also wins for a free lift whose type is
  // one of the custom ones below.
  if (isFreeLift(history)) return '';
  // Custom workouts show neither coach, level nor number. An empty facts line is filtered out, so
  // that the text doesn't begin with a bullet.
  if (workoutType === 'custom' || workoutType === 'customSnapshot')
    return [workoutFactsLine({ targetArea }), commonTexts.custom].filter(Boolean).join(' • ');
  const workoutNumber = computeProgramWorkoutOrdinal(history);
  return workoutFactsLine({ leading: coach, targetArea, level, workoutNumber });
}

interface ReviewProps {
  readonly history: WorkoutHistory;
  readonly items: readonly ClipItem[];
  readonly close: () => void;
}

function Review({ history, items, close }: ReviewProps) {
  const { id, workoutId, coachName } = history;
  const userId = useMemberId();
  // The result may be undefined, for example if no coach matches; the row below then falls back to
  // the plain coachName of the history.
  const coach = useFromStore((state) => coachLine(coachName, state.coaches?.values()));
  const [page, setPage] = useState(0);
  const isEmpty = items.length === 0;
  // Tells two kinds of empty list apart: one that was empty from the start shows the notice, while
  // one that became empty closes the page.
  const [hadClips, setHadClips] = useState(false);
  // Setting state during rendering makes React render again at once, before the children, so the
  // notice doesn't flash before the cards. The check of hadClips prevents an endless loop.
  if (!isEmpty && !hadClips) setHadClips(true);
  useEffectWhen(isEmpty && hadClips, close); // the member has deleted the last clip
  return (
    <>
      <div className={css.clips}>
        {hadClips ? (
          <ContentRow onPageChanged={setPage}>
            {items.map((item) => (
              <div key={item.workoutSetActivityId} className={css.card}>
                <ClipCard
                  item={item}
                  onTap={() => openSetFeedback(id, item.workoutSetActivityId)}
                />
              </div>
            ))}
          </ContentRow>
        ) : (
          <div className={css.none}>
            <ClipNotice
              title={formFeedbackTexts.noCoachingCues}
              text={formFeedbackTexts.viewRecordedClips}
            />
          </div>
        )}
        {items.length > 1 && <PageDots count={items.length} current={page} />}
      </div>
      <div className={css.workout}>
        <ListRow
          size="large"
          title={workoutHistoryDisplayTitle(history)}
          facts={[factsOf(history, coach ?? coachName)]}
          onTap={() => openWorkoutSummary({ workoutHistoryId: id, workoutId, userId }, {})}
        />
      </div>
    </>
  );
}

/** The sets of a workout that have clips with coaching cues. */
export function WexalVisionReviewFeedbackScreen({
  workoutHistoryId: id,
  close,
}: PageProps<'wexalVisionReviewFeedback'>) {
  // The member and the workout are passed on to loadReview as its userId and id.
  const load = useLoad(loadReview, useMemberId(), id);
  const movements = useCatalogue('movements');
  const today = useToday();
  const history = useFromStore((state) => state.workoutHistoryDetails?.get(id));
  const doneAt = history?.utcTimestamp;
  const items = useFromStore((state) => selectClipItems(state, id, doneAt));
  // Stays undefined until the store has the activity data of this workout; without it, the page
  // isn't shown, whatever else has loaded.
  const sets = useFromStore((state) => state.workoutActivityData?.get(id)?.workoutSetActivity);
  // The check for undefined comes first, because areSetsKnown needs the sets. This lets the page
  // appear from stored data if the request has failed.
  const areKnown = useFromStore((state) => sets !== undefined && areSetsKnown(state, sets));
  // True once neither load is busy, which includes a load that failed. Until then, the title stays
  // empty and the content is held back, even if the store already has clips.
  const isLoaded = !load.busy && !movements.load.busy;
  // Some clips are enough to show the page, even if others failed to load.
  const isKnown = isLoaded && sets && (load.result || areKnown || items.length > 0);
  // Stays undefined without a history, and so does the day below.
  const shownTime = history && historyDisplayTime(history);
  // The comparison is by calendar day: a workout done this morning is titled as today, one from
  // yesterday evening with its date, even if fewer than 24 hours have passed.
  const day = shownTime && (dayOf(shownTime) === today ? commonTexts.today : formatDate(shownTime));
  return (
    <PageScaffold
      edgeToEdge
      title={isLoaded ? day : undefined}
      rightActions={
        <HeaderAction label={commonTexts.info} onTap={() => void explain()}>
          <Icon of={Info} />
        </HeaderAction>
      }
    >
      <AsyncContent
        load={movements.load.busy ? movements.load : load}
        value={isKnown ? history : undefined}
      >
        {(known) => <Review history={known} items={items} close={close} />}
      </AsyncContent>
    </PageScaffold>
  );
}
