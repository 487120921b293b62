import type { ReactElement, ReactNode } from 'react';
import { useDeferredValue } from 'react';
import { LoadStatus } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import type { Load } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { HrmStatusBar } from '#features/devices/heartRate/HrmStatusBar.tsx';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { DetailsSection, DetailsView, Origin } from './DetailsView.ts';
import { drawAction } from './parts/DetailsActions.tsx';
import { DetailsButtons } from './parts/DetailsButtons.tsx';
import { DetailsHeader } from './parts/DetailsHeader.tsx';
import { drawSection } from './parts/drawSection.tsx';
import { JoinedProgramBanner } from './program/JoinedProgramBanner.tsx';

interface DetailsPageProps {
  /** Nothing as long as nothing is known of it. */
  readonly view: DetailsView | undefined;
  /** Of what the page is about. */
  readonly load: Load;
  /** Of all the rest, which the page can do without. */
  readonly extras?: Load | undefined;
  readonly origin: Origin;
  /** What analytics call the page. */
  readonly place: string;
  /** Takes the place of everything: why there is nothing to show. */
  readonly gone?: ReactNode;
  /** Of its picture on the page below. */
  readonly heroTag?: string | undefined;
  /** In place of the picture of the view; `null` where there is none. */
  readonly header?: ReactNode;
  /** In place of the buttons of the view. */
  readonly bottom?: ReactNode;
  readonly testKey?: string | undefined;
  readonly className?: string | undefined;
  /** Stands above the sections. */
  readonly children?: ReactNode;
}

/** So many fill the first screen. */
const FIRST_SECTIONS = 3;
const none: readonly DetailsSection[] = [];

/**
 * Returns the first sections, and each further one as soon as `late` has it. All are in a single list,
 * so that a section that moves down keeps its state and the focus.
 */
const firstOrLate = (all: readonly ReactElement[], late: readonly ReactElement[]) =>
  all.flatMap((section, at) =>
    at < FIRST_SECTIONS ? section : (late.find(({ key }) => key === section.key) ?? []),
  );

/** The page of a workout, a program or a movement: its picture, and what there is to know before. */
export function DetailsPage({
  view,
  load,
  extras,
  origin,
  place,
  gone,
  ...page
}: DetailsPageProps) {
  const hasMonitors = useFeatureFlag('mobile_hrm_and_aw');
  useOnResume(load.reload);
  useCatalogue('goals'); // cards are told by them
  useCatalogue('trainingTypes');
  // What is out of sight is drawn once the rest is there, also when the page turns to another workout.
  const late = useDeferredValue(view?.sections ?? none, none);
  if (gone || !view) {
    const isComing = !gone && load.busy;
    return (
      <PageScaffold
        testKey={page.testKey}
        className={page.className}
        // As dark as the picture will be, which would flash on a light page.
        header={isComing && <PictureHeader picture={null} />}
        dark={isComing ? 'header' : undefined}
      >
        {gone || <LoadStatus load={load} />}
      </PageScaffold>
    );
  }
  const { title, actions, buttons, sections } = view;
  const draw = (all: readonly DetailsSection[]) =>
    all.flatMap((section) => drawSection(section, { load, origin, place }) ?? []);
  return (
    <PageScaffold
      testKey={page.testKey}
      className={page.className}
      title={title}
      header={
        page.header === undefined ? <DetailsHeader {...view} heroTag={page.heroTag} /> : page.header
      }
      dark={page.header === null ? undefined : 'header'}
      rightActions={actions.map((action) => drawAction(action, origin))}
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
      <div>{firstOrLate(draw(sections), draw(late))}</div>
    </PageScaffold>
  );
}
