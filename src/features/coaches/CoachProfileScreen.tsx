import { TabsView } from '#design/choices/TabsView.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { AsyncContent, PageSpinner } from '#design/screen/AsyncContent.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { useUpcomingClasses } from '#features/content/useUpcomingClasses.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import { coachFirstName } from '#models/catalogue/coach.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { AboutCoach } from './AboutCoach.tsx';
import { CoachContentRow } from './CoachContentRow.tsx';
import css from './CoachProfileScreen.module.css';
import { coachWorkoutPages, loadCoachProfile } from './coachRequests.ts';
import type { CoachRow } from './coachRows.ts';
import { coachRows } from './coachRows.ts';

interface CoachContentProps {
  readonly coach: Coach;
  readonly breadcrumbs: EventBreadcrumbs | undefined;
  readonly load: Load;
  /** The pagination of the coach's workouts. */
  readonly pages: Pagination;
}

/**
 * A coach's programs and workouts. They are in tabs if there are workouts and a full list of
 * programs.
 */
function CoachContent({ coach, breadcrumbs, load, pages }: CoachContentProps) {
  const upcoming = useUpcomingClasses();
  const { programs, workouts, hasTips } = useFromStore((state) =>
    coachRows(state, coach, upcoming),
  );
  const render = (rows: readonly CoachRow[], first = 1) =>
    rows.map((row, index) => (
      <CoachContentRow
        key={row.title}
        row={row}
        number={first + index}
        breadcrumbs={breadcrumbs}
        pages={pages}
      />
    ));
  // Wait for both, because the tabs only appear if both exist.
  const isComing = (load.busy && programs.length === 0) || (pages.busy && workouts.length === 0);
  if (isComing) return <PageSpinner />;
  const failed = [load, pages].find(({ error }) => error !== undefined);
  if (failed && programs.length + workouts.length === 0)
    return (
      <LoadErrorPanel
        onRetry={() => {
          load.reload();
          pages.reload();
        }}
      />
    );
  const hasTabs = workouts.length > 0 && programs.some(({ kind }) => kind === 'list');
  if (!hasTabs) return <div className={css.rows}>{render([...programs, ...workouts])}</div>;
  const programsName = hasTips ? browseTexts.proTips : commonTexts.programs;
  return (
    <TabsView
      spacing="around"
      tabs={[
        { name: programsName, page: render(programs) },
        { name: commonTexts.workouts, page: render(workouts) },
      ]}
    />
  );
}

export function CoachProfileScreen({ coachId, extra }: PageProps<'coachProfile'>) {
  const coaches = useCatalogue('coaches');
  const coach = coaches.value?.get(coachId);
  const load = useLoad(loadCoachProfile, useMemberId(), coachId);
  const pages = usePagination(coachWorkoutPages, coachId);
  return (
    <PageScaffold
      testKey="e2e:coach-profile-screen"
      className={css.page}
      title={coach && commonTexts.coach(coachFirstName(coach))}
      dark={coach && 'header'}
      header={
        coach && (
          <div className={css.banner}>
            <AssetImage assetId={coach.bannerAssetId} />
          </div>
        )
      }
    >
      <PullToRefresh loads={[load, pages]} />
      <AsyncContent load={coaches.load} value={coach} empty={<NotFoundMessage />}>
        {(known) => (
          <>
            <AboutCoach coach={known} />
            <CoachContent coach={known} breadcrumbs={extra} load={load} pages={pages} />
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
