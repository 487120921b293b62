import type { AppState } from '#models/AppState.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { selectScheduledDays } from '#store/schedule.ts';

interface Planned {
  readonly workoutId: string;
  readonly workoutSignupId?: string | undefined;
  readonly scheduledDate?: DateTime | undefined;
}

/**
 * Returns the scheduled workout from the member's calendar. Finds it by its sign-up, or by its date
 * if there is no sign-up id.
 */
export function findPlan(
  state: AppState,
  { workoutId, workoutSignupId, scheduledDate }: Planned,
): ContentTile | undefined {
  const days = selectScheduledDays(state);
  if (workoutSignupId !== undefined)
    return days
      .flatMap(({ tiles }) => tiles)
      .find((tile) => tile.workoutSignupId === workoutSignupId);
  if (scheduledDate === undefined) return undefined;
  return days
    .find(({ dateString }) => dateString === dayOf(scheduledDate))
    ?.tiles.find((tile) => tile.workoutId === workoutId);
}
