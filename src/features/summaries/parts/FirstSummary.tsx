/*
 * Renders the summary page for a first workout, with an overview tab and a movements tab. The
 * caller supplies the load, the history and the results specific to the workout, and this page
 * adds the header, reactions, deletion and shared results around them. Whether the store has a
 * strength score for the workout splits the page in two: with a score it shows the tabs, without
 * one just a short text. Further data is requested only once the score is there.
 */
import type { ReactNode } from 'react';
import { UtilityMenuAction } from '#design/buttons/UtilityMenuAction.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { summaryProperties } from '#features/content/summaryProperties.ts';
import { useTabReport } from '#features/content/useTabReport.ts';
import { ReactionRow } from '#features/social/reactions/ReactionRow.tsx';
import { selectIsProfilePublic } from '#features/social/selectors.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectWelcomeName, useMemberId } from '#store/member.ts';
import { deletionItem } from '../summaryMenu.ts';
import { loadSummaryExtras } from '../summaryRequests.ts';
import { DoneMovements } from './DoneMovements.tsx';
import { Earned } from './Results.tsx';
import { StrengthResult } from './StrengthResult.tsx';
import css from './Summary.module.css';
import { MoreResults } from './SummaryOverview.tsx';

interface FirstSummaryProps {
  /**
   * Also passed on as the page of origin when a movement is opened from here.
   */
  readonly title: string;
  /** Type of the summary in analytics. */
  readonly summaryType: string;
  /**
   * Used only if there is a score. Otherwise a general text takes its place.
   */
  readonly greeting: (name: string) => string;
  /**
   * Its result also decides whether a history without a score may be shown.
   */
  readonly load: Load;
  /**
   * May already be known before the load completes, and is held back until then unless the score
   * is there.
   */
  readonly history: WorkoutHistory | undefined;
  /**
   * Compared with the signed-in member to tell whether the summary is their own.
   */
  readonly ownerId: string;
  /** The results that are specific to this workout. */
  readonly children: ReactNode;
}

interface ExtrasProps {
  readonly ownerId: string;
  readonly id: string;
  readonly workoutId: string;
}

/**
 * Loads additional data. A separate component, because the id of the workout comes with the
 * summary.
 */
function Extras({ ownerId, id, workoutId }: ExtrasProps) {
  // The outcome of this load is ignored, so this component shows neither progress nor an error for
  // it.
  useLoad(loadSummaryExtras, ownerId, id, workoutId);
  return null;
}

/** The summary of a new member's first workouts, which determine their weights. */
export function FirstSummary(summary: FirstSummaryProps) {
  const { title, summaryType, greeting, load, history, ownerId, children } = summary;
  // Hooks must run in the same order on every render, so both ids need a fallback while the
  // history is undefined.
  const { id = '', workoutId = '' } = history ?? {};
  // Spreading an undefined history adds nothing, which leaves just the summary type in the
  // properties.
  const report = useTabReport(() => ({
    summaryType,
    ...(history && selectFromStore((state) => summaryProperties(state, history))),
  }));
  // The overview tab is open from the start without being selected by the member, so it is
  // reported here. The tabs report later selections themselves.
  useOnMount(() => report(progressTexts.overview));
  // The movements tab reads the movements from the store to describe sets and, in the workouts of
  // others, to decide whether a tap opens a page.
  useCatalogue('movements');
  const isOwn = useMemberId() === ownerId;
  // Without a name the greeting is left out, and the header shows only the date.
  const name = useFromStore(selectWelcomeName);
  // This is the setting of the signed-in member, not of the owner. With a private profile they see
  // no reactions here.
  const isPublic = useFromStore(selectIsProfilePublic);
  const hasScore = useFromStore((state) => !!state.workoutActivityToStrengthScore?.get(id));
  // Both choices are functions that take the name, so the header can call either one.
  const greet = hasScore ? greeting : summariesTexts.noWorkoutResultsTitle;
  // Only a completed load tells whether there is a score.
  const shown = hasScore || load.result ? history : undefined;
  // There are three states. With nothing to show yet, the picture header and the menu are missing,
  // and the content area gets only the load. With a history but no score, the header appears above
  // a single text. With a score, the tabs appear too, and mounting Extras starts the additional
  // load with the ids of the known history. The deletion menu needs a shown history and the
  // member's own workout, but no score.
  return (
    <PageScaffold
      edgeToEdge
      title={title}
      dark={shown && 'header'}
      header={
        shown && (
          <PictureHeader isLow picture={<AssetImage assetId={shown.assetId} />}>
            {name && <h2 className={css.greeting}>{greet(name)}</h2>}
            <p className={css.facts}>{formatDate(historyDisplayTime(shown), 'M/d/yy')}</p>
          </PictureHeader>
        )
      }
      rightActions={
        shown &&
        isOwn && <UtilityMenuAction items={[deletionItem({ history: shown, userId: ownerId })]} />
      }
    >
      <AsyncContent load={load} value={shown}>
        {(known) =>
          hasScore ? (
            <>
              <Extras ownerId={ownerId} id={id} workoutId={workoutId} />
              {isPublic && (
                <div className={css.reactions}>
                  <ReactionRow
                    activityId={id}
                    ownerId={ownerId}
                    workoutId={workoutId}
                    context="workoutSummary"
                  />
                </div>
              )}
              <TabsView
                spacing="around"
                onTabSelected={(index) =>
                  report(index === 0 ? progressTexts.overview : commonTexts.movements)
                }
                tabs={[
                  {
                    name: progressTexts.overview,
                    page: (
                      <div className={css.tab}>
                        {children}
                        <StrengthResult workoutActivityId={id} />
                        <Earned workoutActivityId={id} ownerId={ownerId} />
                        <MoreResults history={known} ownerId={ownerId} isOwn={isOwn} />
                      </div>
                    ),
                  },
                  {
                    name: commonTexts.movements,
                    page: (
                      <div className={css.tab}>
                        <DoneMovements
                          history={known}
                          isOwn={isOwn}
                          breadcrumbs={{ fromWherePage: title }}
                        />
                      </div>
                    ),
                  },
                ]}
              />
            </>
          ) : (
            <p className={css.noResults}>{summariesTexts.noResultsTryOnWexal}</p>
          )
        }
      </AsyncContent>
    </PageScaffold>
  );
}
