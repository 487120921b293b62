/*
 * Shows the results of a workout, whether it is the member's own, a friend's or one from another
 * app. The page starts three loads, for the summary, its extras and the clips, and reads the
 * workout from the store as they fill it. A version from a list is enough for the title and
 * header, while the tabs and actions wait for the full summary. Ownership decides most of the
 * rest: sharing, the menu and clips belong to the member's own workouts, and copying to those of
 * others.
 */
import { useMemo, useRef } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { UtilityMenuAction } from '#design/buttons/UtilityMenuAction.tsx';
import type { TabSelector } from '#design/choices/TabBar.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useEffectWhen, useOnMount } from '#design/hooks/useEffectWhen.ts';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { summaryProperties } from '#features/content/summaryProperties.ts';
import type { SetClip } from '#features/formFeedback/setClips.ts';
import {
  clipsOfWorkout,
  hasVideos,
  loadWorkoutClips,
  selectSetVideos,
} from '#features/formFeedback/setClips.ts';
import { useClipNews } from '#features/formFeedback/useClipNews.ts';
import { shareWorkoutSummary } from '#features/sharing/shareWorkoutSummary.tsx';
import { createCustomWorkoutFromSummary } from '#features/workoutDraft/createFromSummary.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { browseTexts } from '#l10n/browse.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectCurrentEnrollment, selectIsClinicAccount } from '#store/selectors.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { DoneMovements } from './parts/DoneMovements.tsx';
import css from './parts/Summary.module.css';
import { SummaryActions } from './parts/SummaryActions.tsx';
import { SummaryHeader } from './parts/SummaryHeader.tsx';
import { SummaryOverview } from './parts/SummaryOverview.tsx';
import { summaryMenu } from './summaryMenu.ts';
import { loadSummaryExtras, loadWorkoutSummary } from './summaryRequests.ts';

/** Logs the view of a summary, once its data has loaded. */
function useViewedReport(history: WorkoutHistory | undefined, isOwn: boolean): void {
  // Logged when the page opens, even if the workout never loads. The second event below needs data
  // and comes later.
  useOnMount(() =>
    logAnalyticsEvent('workoutSummaryViewed', { completedByFriends: String(!isOwn) }),
  );
  // The properties are computed from several parts of the store and can be missing at first, even
  // with a history. The assertion in the callback relies on this check.
  const canReport = useFromStore((state) => !!history && !!summaryProperties(state, history));
  useEffectWhen(canReport, () =>
    logAnalyticsEvent('summaryViewed', {
      summaryType: 'workout',
      ...selectFromStore((state) => summaryProperties(state, history!)),
    }),
  );
}

/**
 * What the page hands down to its header, actions and tabs, so that they all agree on the owner
 * and on the state of the clips.
 */
interface SummaryProps {
  readonly history: WorkoutHistory;
  readonly ownerId: string;
  readonly isOwn: boolean;
  readonly breadcrumbs: EventBreadcrumbs;
  /** The filmed clips. Undefined while they are loading, and for workouts of others. */
  readonly clips: readonly SetClip[] | undefined;
  readonly areClipsLoading: boolean;
}

function Actions({ history, ownerId, isOwn, breadcrumbs, clips }: SummaryProps) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const enrollment = useFromStore(selectCurrentEnrollment);
  const workout = useFromStore(({ workouts }) => workouts?.get(history.workoutId));
  // A custom workout counts as built by a person only if the store has it and it names a user.
  // Until then this is false, and the Add button stays hidden.
  const isBuilt =
    isFreeLift(history) || (history.workoutType === 'custom' && workout?.userId !== undefined);
  // A copy needs movements to start from, so an empty workout offers none.
  const canAdd = !isOwn && isBuilt && (history.movementSets ?? []).length > 0;
  return (
    <>
      {isOwn && !isClinic && <ShareAction onTap={() => shareWorkoutSummary(history)} />}
      {canAdd && (
        <HeaderTextAction
          label={builderTexts.add}
          onTap={() => void createCustomWorkoutFromSummary(history)}
        />
      )}
      {isOwn && (
        <UtilityMenuAction
          items={summaryMenu({
            history,
            userId: ownerId,
            enrollment,
            programId: workout?.programId,
            breadcrumbs,
            clips,
          })}
        />
      )}
    </>
  );
}

function Tabs(summary: SummaryProps) {
  const { history, ownerId, isOwn, breadcrumbs, clips, areClipsLoading } = summary;
  const movementSets = history.movementSets ?? [];
  // Called before the early return below, since hooks must run in the same order on each render.
  const clipNotice = useClipNews(history, clips);
  const tabs = useRef<TabSelector>(null);
  // Old trainers may have recorded the movements without their sets.
  const hasMovements = movementSets.some(({ sets = [] }) => sets.length > 0);
  // Used in both layouts, on its own or as the first tab. The button for the movements exists only
  // together with the tabs, so the ref is set by the time it is tapped. Index 1 is the movements
  // tab.
  const overview = (
    <div className={css.tab}>
      <SummaryOverview
        history={history}
        ownerId={ownerId}
        isOwn={isOwn}
        breadcrumbs={breadcrumbs}
        clips={clips}
        onGoToMovements={hasMovements ? () => tabs.current!.selectTab(1) : undefined}
      />
    </div>
  );
  // A single tab would be pointless, so the overview then stands alone without a tab bar.
  if (!hasMovements) return overview;
  const movements = (
    <div className={css.tab}>
      <DoneMovements
        history={history}
        isOwn={isOwn}
        breadcrumbs={breadcrumbs}
        clips={clips}
        areClipsLoading={areClipsLoading}
      />
    </div>
  );
  return (
    <TabsView
      ref={tabs}
      spacing="around"
      badgeTabs={clipNotice.isNew ? [1] : []}
      onTabSelected={clipNotice.markViewed}
      tabs={[
        { name: progressTexts.overview, page: overview },
        {
          name: `${commonTexts.movements} (${movementSets.length})`,
          page: movements,
          hint: clipNotice.hint,
        },
      ]}
    />
  );
}

/**
 * Loads the clips of the member's own workout. Returns false for workouts of others, which have no
 * clips.
 */
async function loadOwnClips(userId: string, id: string, isOwn: boolean): Promise<boolean> {
  if (isOwn) await loadWorkoutClips(userId, id, true);
  // The result later tells "loaded, and there may be none" from "not applicable". The page treats
  // an empty list of clips as final only after true.
  return isOwn;
}

/**
 * Without a connection a reload would just fail again, so the member gets an alert and the page
 * stays as it is.
 */
function retry({ reload }: Load): void {
  if (hasNetworkConnection()) reload();
  else void showAlert(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
}

/** The results of a workout, of the member or a friend. */
export function WorkoutSummaryScreen(page: PageProps<'workoutSummary'>) {
  const { workoutHistoryId: id, workoutId, userId: ownerId, extra } = page;
  const memberId = useMemberId();
  const isOwn = memberId === ownerId;
  // Lists contain the workout without its sets, which is enough for the header.
  const listed = useFromStore((state) => state.workoutHistories?.find((one) => one.id === id));
  const summary = useFromStore((state) => state.workoutHistoryDetails?.get(id));
  const known = summary ?? listed;
  // Either source is enough. A page opened by URL knows the type from its own values before
  // anything has loaded, and otherwise the stored workout may reveal it.
  const isExternal = [page, known].some((one) => one?.activityType === 'external');
  // Workouts from other apps are requested under their owner, all others under the signed-in
  // member, even when the workout belongs to a friend.
  const load = useLoad(loadWorkoutSummary, isExternal ? ownerId : memberId, id, isExternal);
  const extras = useLoad(loadSummaryExtras, ownerId, id, workoutId);
  // The flag is false for friends and for workouts from other apps, in which case the loader
  // finishes without a request.
  const videoLoad = useLoad(loadOwnClips, memberId, id, isOwn && !isExternal);
  // The result isn't needed here. The call gets the movements requested along with the page.
  useCatalogue('movements');

  // Gets the full summary and not the listed version, so a view is reported with complete data.
  useViewedReport(summary, isOwn);

  // The page name comes last, so it replaces the one from the page before while the other
  // breadcrumbs are kept.
  const breadcrumbs = { ...extra?.breadcrumbs, fromWherePage: commonTexts.workoutSummary };
  const videos = useFromStore(selectSetVideos);
  // Clips that are found are returned at once, even during a load. An empty list is returned only
  // if the load has finished with true and the workout has no videos; in all other cases the
  // result is undefined, which means not known yet or not applicable. The memo keeps the same
  // array between renders while its inputs don't change.
  const clips = useMemo(() => {
    if (!summary) return undefined;
    const found = clipsOfWorkout(videos, summary);
    const areNone = videoLoad.result && !hasVideos(videos, summary);
    return found.length > 0 || areNone ? found : undefined;
  }, [summary, videoLoad.result, videos]);
  // Clips that are already in the store switch this off, so a refresh doesn't bring back the
  // loading state over visible clips.
  const areClipsLoading = isOwn && !isExternal && videoLoad.busy && !clips;
  const common = { ownerId, isOwn, breadcrumbs, clips, areClipsLoading };
  // Offered for the member's own free lifts with at least one movement. For friends' workouts, the
  // Add button in the header starts the same copy.
  const canCreate = isOwn && summary && isFreeLift(summary) && !!summary.movementSets?.length;
  return (
    <PageScaffold
      edgeToEdge
      title={known ? workoutHistoryDisplayTitle(known) : commonTexts.workoutSummary}
      dark={known && 'header'}
      header={known && <SummaryHeader history={known} heroTag={page.heroTag} {...common} />}
      rightActions={summary && <Actions history={summary} {...common} />}
      bottom={
        canCreate && (
          <AppButton
            label={browseTexts.createCustomWorkout}
            fullWidth
            onTap={() => void createCustomWorkoutFromSummary(summary)}
          />
        )
      }
    >
      <PullToRefresh loads={[load, extras, videoLoad]} />
      <AsyncContent load={{ ...load, reload: () => retry(load) }} value={summary}>
        {(history) => (
          <>
            <SummaryActions history={history} {...common} />
            <Tabs history={history} {...common} />
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
