/*
 * Shows the details of today's workout and offers to customize it or to save a copy. The workout
 * comes from `loadDailyLift`, or from the store if that fails, and this one value drives the page,
 * the logged view, the extra requests and the buttons. The extras hold the settings it was
 * generated with, from which the customize screen starts. Saving opens a copy in the builder and
 * leaves today's workout as it is.
 */
import { useEffect, useEffectEvent } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { breadcrumbProperties, wireNamesOf } from '#features/content/contentProperties.ts';
import { DetailsPage } from '#features/details/DetailsPage.tsx';
import type { DetailsView } from '#features/details/DetailsView.ts';
import { WorkoutUnavailable } from '#features/details/workout/WorkoutUnavailable.tsx';
import {
  accessoriesSection,
  blocksSection,
  musclesSection,
  workoutCard,
} from '#features/details/workoutSections.ts';
import { openDraft } from '#features/workoutDraft/openDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { AppState } from '#models/AppState.ts';
import { workoutAccessories } from '#models/catalogue/movementValues.ts';
import { TargetWorkoutType, type Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadDailyLift, loadDailyLiftExtras } from './dailyLiftRequests.ts';
import css from './DailyLiftScreen.module.css';
import { explain } from './explain.ts';

const explainVolume = () =>
  void explain(
    'modal about target goal',
    `${commonTexts.estimatedVolume} ${builderTexts.estimatedVolumeDescription}\n\n${builderTexts.makingChangesToDailyLift}`,
  );

/**
 * Describes the page for `DetailsPage`. A section that has nothing to show is undefined and is
 * filtered out at the end, which keeps the order of the rest. `actions` and `buttons` are empty
 * because the screen passes its own buttons as `bottom`.
 */
function dailyLiftView(state: AppState, workout: Workout): DetailsView {
  const title = workout.title ?? '';
  const about = {
    kind: 'text',
    title: builderTexts.aboutThisWorkout,
    text: builderTexts.dailyLiftDescription,
    testKey: 'about_workout_section',
  } as const;
  // Only a missing volume hides the section; a volume of 0 is still shown.
  const { estimatedVolume: pounds } = workout;
  return {
    title,
    card: {
      ...workoutCard(state, workout),
      contentTag: workout.assetId === undefined ? undefined : commonTexts.beta,
    },
    accessories: workoutAccessories(workout, state.movements),
    actions: [],
    buttons: [],
    sections: [
      accessoriesSection(state, 'workout', workoutAccessories(workout, state.movements)),
      about,
      pounds === undefined
        ? undefined
        : ({ kind: 'volume', pounds, onInfo: explainVolume } as const),
      blocksSection(state, workout, title),
      musclesSection(state, workout),
    ].filter((section) => section !== undefined),
  };
}

/** Returns the workout that the home tab has loaded. It is shown if the details can't be loaded. */
const knownDailyLift = ({ dailyLift }: AppState, id = dailyLift?.id) =>
  dailyLift?.id === id && dailyLift?.sets?.length ? dailyLift : undefined;

/** Logs each workout that the member views, once. */
function useViewedReport(workout: Workout | undefined, breadcrumbs?: EventBreadcrumbs): void {
  // An effect event sees the latest workout and breadcrumbs without making them dependencies of
  // the effect. A new object for the same workout therefore doesn't log a second view.
  const report = useEffectEvent(() => {
    if (!workout) return;
    const { id = '', title = '', trainingType = '' } = workout;
    // Later properties win over the spread ones, so the workout's own values and the fixed type
    // must stay below. If there is no duration in minutes, the text 'null' is sent.
    logAnalyticsEvent('workoutDetailsViewed', {
      ...(breadcrumbs && breadcrumbProperties(breadcrumbs)),
      estimatedDuration: String(durationMinutes(workout.duration) ?? null),
      ...wireNamesOf(workout),
      workoutId: id,
      workoutTitle: title,
      workoutType: 'Razar Ozav',
      workoutTrainingType: trainingType,
    });
  });
  // While the workout is loading its id is undefined and the report returns early. It logs when
  // the id appears, and again only if the id changes.
  useEffect(() => report(), [workout?.id]);
}

/** Opens a copy of the daily lift in the builder, to save it as a custom workout. */
const saveAsOwn = (context: TaskContext, workout: Workout): Promise<void> =>
  openDraft(context, {
    howCreated: 'dailyLift',
    fromWhere: 'Razar Ozav',
    workout: change(workout, {
      id: undefined,
      title: `${builderTexts.customDailyLiftTitle} ${formatDate(now(), 'MM/dd')}`,
      type: 'custom',
      createdSource: 'dailyLift',
    }),
  });

/** The details of the workout that the server has generated for today. */
export function DailyLiftScreen({ workoutId, extra: breadcrumbs }: PageProps<'dailyLiftScreen'>) {
  // The view looks up the accessories in `state.movements`, so the movements are needed besides
  // the workout.
  useCatalogue('movements');
  const load = useLoad(loadDailyLift, workoutId);
  const known = useFromStore((state) => knownDailyLift(state, workoutId));
  // The stored workout steps in only after an error, not while loading. `knownDailyLift` accepts
  // it only if its id matches the requested one and it has sets, so a link to an older workout
  // doesn't show today's.
  const workout = (load.error === undefined ? undefined : known) ?? load.result;
  // Separates a finished load without a workout from one that is still running or has failed. A
  // not-found error leads to the same message further down.
  const hasNone = !load.busy && load.error === undefined && !workout;
  useViewedReport(workout, breadcrumbs);
  // Until the workout is known its id is undefined, and `loadDailyLiftExtras` returns without
  // sending a request.
  const extras = useLoad(loadDailyLiftExtras, useMemberId(), workout?.id);
  // If the settings couldn't be loaded, the workout's own duration is used, also in seconds. The
  // focus is then undefined, so the member has to pick one before building.
  const customize = () =>
    goTo('dailyLiftCustomizeScreen', {
      targetDuration: extras.result?.targetDuration ?? workout?.duration,
      targetWorkoutType:
        extras.result && String(TargetWorkoutType.write(extras.result.targetWorkoutType)),
    });
  // The copy that `saveAsOwn` opens has no id and the type 'custom', so it no longer stands for
  // today's workout. `actionsFor` counts a draft without an id as worth saving even if nothing was
  // changed.
  const [, save] = useTask(saveAsOwn);
  return (
    <DetailsPage
      view={useFromStore((state) => workout && dailyLiftView(state, workout))}
      load={load}
      extras={extras}
      unavailable={(hasNone || hasNotFoundError(load)) && <WorkoutUnavailable />}
      origin={{ breadcrumbs }}
      place="Razar Ozav"
      bottom={
        workout && (
          <div className={css.buttons}>
            <AppButton
              kind="transparent"
              minWidth={0}
              className={css.customize}
              label={builderTexts.customize}
              cta={{ buttonText: builderTexts.customize }}
              onTap={customize}
              testKey="DailyLiftCustomizeButton"
            />
            <AppButton
              minWidth={0}
              label={commonTexts.save}
              cta={{ buttonText: commonTexts.save }}
              onTap={() => void save(workout)}
              testKey="DailyLiftSaveButton"
            />
          </div>
        )
      }
    />
  );
}
