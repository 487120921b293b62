import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import { presentVariation } from '#models/schedule/scheduleTiles.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

interface Opening {
  /** Name of the page that shows the schedule. */
  readonly fromWhere: string;
  readonly breadcrumbs: EventBreadcrumbs;
  /** The day on which the workout is scheduled. */
  readonly day: string;
  /** The variation that the member has just selected for a program's workout. */
  readonly variation?: ProgramWorkout | undefined;
  /** Tag of the image, for the transition to the new page. */
  readonly heroTag?: string | undefined;
}

/** Opens the page of a scheduled workout. */
export function openScheduleTile(tile: ContentTile, opening: Opening): void {
  const { workoutId, programWorkoutsData: data, workoutSignupId } = tile;
  const { fromWhere, breadcrumbs, day, variation = presentVariation(tile), heroTag } = opening;
  const extra = { adjustmentIds: variation?.adjustmentItemIds, breadcrumbs };
  const common = { fromWhere, fullScreenDialog: true, fromDynamicLink: false };

  if (tile.type === 'dailyLift') {
    goTo('dailyLiftScreen', { workoutId, fullScreenDialog: true, extra: breadcrumbs });
  } else if (data?.programId !== undefined && workoutSignupId === undefined) {
    goTo('detailsWorkouts', {
      ...common,
      programId: data.programId,
      index: Math.max(0, (data.workoutNumber ?? 1) - 1),
      isAdjustable: data.isAdjustable,
      programName: data.programName,
      totalWorkouts: (data.weeks ?? 0) * (data.workoutsPerWeek ?? 0),
      extra,
    });
  } else if (workoutId !== undefined) {
    goTo('workoutDetails', {
      ...common,
      workoutId,
      fromWherePage: fromWhere,
      liveWorkoutId: tile.studioLiveSessionId,
      programWorkoutId: variation?.id ?? data?.programWorkoutId,
      programId: data?.programId,
      scheduledDate: startOfDay(day),
      workoutSignupId,
      workoutNumber: data?.workoutNumber,
      heroTag,
      extra: { ...extra, hasHeroTag: heroTag !== undefined },
    });
  } else {
    reportCaughtError(new Error(`Can't open a scheduled tile of type ${tile.type}`));
  }
}
