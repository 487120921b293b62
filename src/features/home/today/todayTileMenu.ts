/*
 * Builds the action menu of one tile on the home tab from whatever data that tile carries. The
 * tile is picked by its index in the day, and each entry is either created or replaced by `false`,
 * which is filtered out at the end. The actions are closures over the tile, the member and the
 * breadcrumbs, so nothing is opened or loaded until an entry is tapped.
 */
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import {
  editScheduleItem,
  leaveProgramItem,
  programDetailsItem,
} from '#features/programs/programMenuItems.ts';
import { openScheduleTile } from '#features/programs/schedule/openScheduleTile.ts';
import { viewFullSchedule } from '#features/programs/schedule/viewFullSchedule.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import {
  baselineWorkoutIds,
  firstWorkoutIds,
  freeLiftWorkoutId,
} from '#models/catalogue/specialWorkouts.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import { isCompletedTileKind } from '#models/schedule/scheduleTiles.ts';
import { goTo } from '#navigation/navigator.ts';
import { placedBreadcrumbs } from './todayBreadcrumbs.ts';

/** False for workouts that have a summary, but no details page. */
function hasDetails(tile: ContentTile): boolean {
  // A missing ID is treated like the free lift, so the next check also rejects tiles that name no
  // workout.
  const { type, workoutId = freeLiftWorkoutId } = tile;
  if (workoutId === freeLiftWorkoutId) return false;
  if (type === 'liveWorkoutSummary' || type === 'dailyLiftWorkoutSummary') return false;
  // Workouts of these two lists keep their details while they are planned and lose them once
  // completed. Other workouts that get this far have details in both states.
  const isMeasurement = [...firstWorkoutIds, ...baselineWorkoutIds].includes(workoutId);
  return !(isCompletedTileKind(tile) && isMeasurement);
}

/** Returns the menu items for a tile. Items without data are left out. */
export function todayTileMenu(
  day: DailySchedule,
  tileAt: number,
  userId: string,
): readonly ActionMenuItem[] {
  // The index must belong to a tile of this day. On a day without tiles, reading the fields below
  // would throw.
  const tile = day.tiles[tileAt]!;
  const { workoutId, workoutSummaryData: summary, programWorkoutsData: program } = tile;
  const { programId, programEnrollmentId } = program ?? {};
  const isStarted = program?.programEnrollmentStatus === 'started';
  const breadcrumbs = placedBreadcrumbs(day, tileAt);

  // The order here is the order in the menu. Conditions compare with `undefined` explicitly, so
  // that an omitted entry is exactly `false`, the one value that the filter below removes.
  const items: (ActionMenuItem | false)[] = [
    isStarted && programEnrollmentId !== undefined && editScheduleItem(programEnrollmentId),
    isCompletedTileKind(tile) &&
      summary !== undefined &&
      workoutId !== undefined && {
        label: homeTexts.viewWorkoutSummary,
        action: () =>
          openWorkoutSummary(
            { workoutHistoryId: summary.workoutActivityId, workoutId, userId },
            breadcrumbs,
          ),
      },
    hasDetails(tile) && {
      label: homeTexts.viewWorkoutDetails,
      action: () => openScheduleTile(tile, { fromWhere: 'home', breadcrumbs, day: day.dateString }),
    },
    programId !== undefined && programDetailsItem(programId, breadcrumbs),
    programId !== undefined &&
      programEnrollmentId !== undefined && {
        label: commonTexts.viewProgramSummary,
        // The enrollment ID is passed under the name `subscriptionId`, so this entry needs an
        // enrollment, while the program details need only the program.
        action: () =>
          goTo('programSummary', {
            programId,
            subscriptionId: programEnrollmentId,
            userId,
            fullScreenDialog: false,
            extra: breadcrumbs,
          }),
      },
    { label: homeTexts.viewFullSchedule, action: () => void viewFullSchedule(userId) },
    isStarted && programEnrollmentId !== undefined && leaveProgramItem(programEnrollmentId),
  ];
  return items.filter((item) => item !== false);
}
