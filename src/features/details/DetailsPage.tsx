import type { ReactElement, ReactNode } from 'react';
import { useDeferredValue, useMemo } from 'react';
import type { Load } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { HrmStatusBar } from '#features/devices/heartRate/HrmStatusBar.tsx';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { DetailsSection, DetailsView, Origin } from './DetailsView.ts';
import { renderAction } from './parts/DetailsActions.tsx';
import { DetailsButtons } from './parts/DetailsButtons.tsx';
import { DetailsHeader } from './parts/DetailsHeader.tsx';
import { renderSection } from './parts/renderSection.tsx';
import { JoinedProgramBanner } from './program/JoinedProgramBanner.tsx';

interface DetailsPageProps {
  /** Undefined while there is no data to show. */
  readonly view: DetailsView | undefined;
  /** Loads the workout, program or movement. */
  readonly load: Load;
  /** Loads additional data. The page is also usable without it. */
  readonly extras?: Load | undefined;
  readonly origin: Origin;
  /** Name of the page in analytics. */
  readonly place: string;
  /** Replaces the whole page, to explain why there is nothing to show. */
  readonly unavailable?: ReactNode;
  /** Tag of the image on the page below, for the transition. */
  readonly heroTag?: string | undefined;
  /** Replaces the image of the view. Use `null` for no image. */
  readonly header?: ReactNode;
  /** Replaces the buttons of the view. */
  readonly bottom?: ReactNode;
  readonly testKey?: string | undefined;
  readonly className?: string | undefined;
  /** Shown above the sections. */
  readonly children?: ReactNode;
}

/** Number of sections that fill the screen when the page opens. */
const FIRST_SECTIONS = 3;
const none: readonly DetailsSection[] = [];

/**
 * Returns the first sections, and each further one as soon as `late` has it. All are in a single
 * list, so that a section that moves down keeps its state and the focus.
 */
const firstOrLate = (all: readonly ReactElement[], late: readonly ReactElement[]) =>
  all.flatMap((section, index) =>
    index < FIRST_SECTIONS ? section : (late.find(({ key }) => key === section.key) ?? []),
  );

/** The page of a workout, program or movement, with its image, details and buttons. */
export function DetailsPage({
  view,
  load,
  extras,
  origin,
  place,
  unavailable,
  ...page
}: DetailsPageProps) {
  const hasMonitors = useFeatureFlag('mobile_hrm_and_aw');
  useOnResume(load.reload);
  useCatalogue('goals'); // loads the names of the goals, which the cards show
  useCatalogue('trainingTypes');
  const isLoaded = load.result !== undefined && (!extras || extras.result !== undefined);
  const sections = useMemo(
    () => view?.sections.filter(({ isPlaceholder }) => !isPlaceholder || !isLoaded) ?? none,
    [view?.sections, isLoaded],
  );
  // Render the sections below the visible part later, also when the page switches to another
  // workout.
  const late = useDeferredValue(sections, none);
  if (unavailable || !view) {
    const isComing = !unavailable && load.busy;
    return (
      <PageScaffold
        testKey={page.testKey}
        className={page.className}
        // Show the dark header while loading. Otherwise the page would flash when the image
        // appears.
        header={isComing && <PictureHeader picture={null} />}
        dark={isComing ? 'header' : undefined}
      >
        {unavailable || <LoadStatus load={load} />}
      </PageScaffold>
    );
  }
  const { title, actions, buttons } = view;
  const render = (all: readonly DetailsSection[]) =>
    all.map((section) => renderSection(section, { load, origin, place }));
  return (
    <PageScaffold
      testKey={page.testKey}
      className={page.className}
      title={title}
      header={
        page.header === undefined ? <DetailsHeader {...view} heroTag={page.heroTag} /> : page.header
      }
      dark={page.header === null ? undefined : 'header'}
      rightActions={actions.map((action) => renderAction(action, origin))}
      bottom={
        page.bottom ??
        (view.isJoined && buttons.length === 0 ? (
          <JoinedProgramBanner />
        ) : (
          buttons.length > 0 && (
            <>
              <DetailsButtons buttons={buttons} origin={origin} place={place} />
              {hasMonitors && buttons.some(({ kind }) => kind === 'start') && <HrmStatusBar />}
            </>
          )
        ))
      }
    >
      <PullToRefresh loads={extras ? [load, extras] : [load]} />
      {page.children}
      <div>{firstOrLate(render(sections), render(late))}</div>
    </PageScaffold>
  );
}
