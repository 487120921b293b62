/*
 * Shows a member's results in one program, with a picture header, actions and up to three tabs.
 * The screen starts one combined request and then reads the enrollment and the program from the
 * store, so a change there redraws it. The enrollment decides nearly everything: whether there is
 * a header, which tabs exist, and whether sharing is offered. The program may still be undefined
 * while the enrollment is known, and the parts below have to cope with that.
 */
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { UtilityMenuAction } from '#design/buttons/UtilityMenuAction.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { useOnMount } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { BookmarkToggle } from '#features/content/BookmarkToggle.tsx';
import { breadcrumbProperties } from '#features/content/contentProperties.ts';
import { useTabReport } from '#features/content/useTabReport.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatPercent } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { Program, ProgramEnrollment } from '#models/catalogue/program.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectWelcomeName } from '#store/member.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { loadProgramSummary } from './loadProgramSummary.ts';
import { ProgramAchievements } from './ProgramAchievements.tsx';
import { programMenu } from './programMenu.ts';
import { ProgramStrengthScore } from './ProgramStrengthScore.tsx';
import css from './ProgramSummary.module.css';
import { isFinished } from './programVolume.ts';
import { ProgramVolumeChart } from './ProgramVolumeChart.tsx';
import { ProgramWorkouts } from './ProgramWorkouts.tsx';
import { shareProgramSummary } from './shareProgramSummary.tsx';

/** Returns a text such as "3/1/26 - 4/30/26", or the start date of a current program. */
function datesOf({ startTimestamp, endTimestamp }: ProgramEnrollment): string {
  // The end timestamp decides here, not the status. A finished program without one gets the same
  // text as a current program.
  const start = formatDate(startTimestamp, 'M/d/yy');
  return endTimestamp === undefined
    ? progressTexts.joinedOn(start)
    : `${start} - ${formatDate(endTimestamp, 'M/d/yy')}`;
}

function Header({ enrollment }: { readonly enrollment: ProgramEnrollment }) {
  // The name is used for the title of a finished program. If it is empty, the title is just the
  // program's name.
  const name = useFromStore(selectWelcomeName);
  const { programName, assetId } = enrollment;
  return (
    <PictureHeader picture={<AssetImage assetId={assetId} />}>
      <h2 className={css.title}>
        {isFinished(enrollment) && name
          ? progressTexts.programSummaryTitle(name, programName)
          : programName}
      </h2>
      <p className={css.dates}>{datesOf(enrollment)}</p>
    </PictureHeader>
  );
}

function Results({ enrollment }: { readonly enrollment: ProgramEnrollment }) {
  const { repGoalPercentage, workoutCount, workoutGoalCount } = enrollment;
  const target = formatPercent(repGoalPercentage);
  // Gives a text such as "3/12" for three of twelve workouts.
  const completed = `${workoutCount}/${workoutGoalCount}`;
  return (
    <>
      <ProgramAchievements enrollment={enrollment} />
      <StatsTable
        sections={[
          {
            rows: [
              { kind: 'text', label: progressTexts.movementTarget, fallback: target },
              { kind: 'text', label: progressTexts.workoutsCompleted, fallback: completed },
            ],
          },
        ]}
      />
    </>
  );
}

interface TabsProps {
  readonly enrollment: ProgramEnrollment;
  readonly program: Program | undefined;
  readonly breadcrumbs: EventBreadcrumbs;
}

/** The tabs of the summary. Before the first workout, only the list of workouts is shown. */
function Tabs({ enrollment, program, breadcrumbs }: TabsProps) {
  const isClinic = useFromStore(selectIsClinicAccount);
  // One mobile-friendly workout is enough to hide the strength score, as is a clinic account.
  // While the program is undefined, no such workout is found, so the tab can be there at first and
  // disappear once the program arrives.
  const hasScore = !isClinic && !program?.workouts?.some(({ mobileFriendly }) => mobileFriendly);
  // The same element is placed below the chart in both the progress tab and the score tab, so the
  // two show equal figures.
  const results = <Results enrollment={enrollment} />;
  const progress = {
    name: isFinished(enrollment) ? progressTexts.overview : commonTexts.progress,
    page: (
      <>
        <ProgramVolumeChart
          enrollment={enrollment}
          isComparable={!program?.nonComparableWorkouts}
        />
        {results}
      </>
    ),
  };
  const score = {
    name: commonTexts.strengthScore,
    page: (
      <>
        <ProgramStrengthScore enrollment={enrollment} />
        {results}
      </>
    ),
  };
  const workouts = {
    name: commonTexts.workouts,
    page: <ProgramWorkouts program={program} enrollment={enrollment} />,
  };
  // Counts completed workouts as reported with the enrollment, not the list of summaries. It can
  // change while the screen is open, for example after a deletion.
  const hasStarted = enrollment.workoutCount > 0;
  // Both branches end with the list of workouts, so there is at least one tab and reading the
  // first one below is valid. The order here is also the order of the indexes that the tab view
  // reports.
  const tabs = hasStarted ? [progress, ...(hasScore ? [score] : []), workouts] : [workouts];

  // The properties are given as a function, built from the enrollment and the breadcrumbs. The
  // program's name is undefined if the program is not loaded.
  const report = useTabReport(() => ({
    ...breadcrumbProperties(breadcrumbs),
    summaryType: 'program',
    programId: enrollment.programId,
    programName: program?.name,
  }));
  // Reports the tab that is visible at first, since the callback below handles selections. It has
  // to run before the early return, which would otherwise change the number of hooks between
  // renders, and this way the plain list of workouts is reported too.
  useOnMount(() => report(tabs[0]!.name));
  if (!hasStarted) return workouts.page;
  return (
    <TabsView
      spacing={hasScore ? 'between' : 'around'}
      tabs={tabs}
      onTabSelected={(index) => report(tabs[index]!.name)}
    />
  );
}

/** The member's results in a program. */
export function ProgramSummaryScreen({
  programId,
  subscriptionId,
  userId,
  extra = {},
  close,
}: PageProps<'programSummary'>) {
  // The list of workouts looks up the names of the program's goals in the store, so the goals are
  // requested here.
  useCatalogue('goals');
  const load = useLoad(loadProgramSummary, userId, programId, subscriptionId);
  // Ties the request to the workouts, so that the results can be loaded again after a workout has
  // changed, such as when the member comes back from deleting one.
  useReloadWhenStale(load, 'workouts');
  // The enrollment is found by subscription and the program by its own id. Without an enrollment,
  // the page has neither a header nor actions.
  const enrollment = useFromStore((state) => state.programEnrollments?.get(subscriptionId));
  const program = useFromStore((state) => state.programs?.get(programId));
  const isClinic = useFromStore(selectIsClinicAccount);

  return (
    <PageScaffold
      edgeToEdge
      title={progressTexts.programSummary}
      dark={enrollment && 'header'}
      header={enrollment && <Header enrollment={enrollment} />}
      rightActions={
        enrollment && (
          <>
            <BookmarkToggle contentId={programId} type="program" breadcrumbs={extra} />
            {isFinished(enrollment) && !isClinic && (
              <ShareAction onTap={() => shareProgramSummary(enrollment)} />
            )}
            <UtilityMenuAction items={programMenu(enrollment, extra, close)} />
          </>
        )
      }
    >
      <AsyncContent load={load} value={enrollment}>
        {(known) => <Tabs enrollment={known} program={program} breadcrumbs={extra} />}
      </AsyncContent>
      <div className={css.end} />
    </PageScaffold>
  );
}
