import { format } from 'date-fns';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Level, LiveType, TargetArea } from '#models/catalogue/traits.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now, toDate } from '#models/kernel/dateTime.ts';

/** A class that is streamed at a scheduled time. */
export interface LiveClass {
  readonly id?: string | undefined;
  readonly startsAt?: DateTime | undefined;
  readonly type?: LiveType | undefined;
  /** Text of the badge if the class is live or about to start. */
  readonly status?: string | undefined;
}

/** The data that a content card shows about a workout, program, class or video. */
export interface ContentCardView {
  readonly title: string;
  /** Position of a workout in its program, or time of a live class. */
  readonly subtitle?: string | undefined;
  readonly assetId?: string | undefined;
  readonly minutes?: number | undefined;
  /** Duration of a program in weeks. */
  readonly weeks?: number | undefined;
  readonly workoutsPerWeek?: number | undefined;
  readonly workoutMinutes?: readonly number[] | undefined;
  readonly targetArea?: TargetArea | undefined;
  readonly level?: Level | undefined;
  /** The training goal that the content supports. */
  readonly goal?: string | undefined;
  /** The type of training. */
  readonly contentTag?: string | undefined;
  readonly isCompleted?: boolean | undefined;
  readonly isProgram?: boolean | undefined;
  readonly isInfoVideo?: boolean | undefined;
  readonly isCustomWorkout?: boolean | undefined;
  /** True if the member can change the duration or level. */
  readonly isAdjustable?: boolean | undefined;
  /** True if the workout can be done without a trainer. */
  readonly mobileFriendly?: boolean | undefined;
  /** True if the workout was recorded in a live class. */
  readonly isLive?: boolean | undefined;
  readonly liveClass?: LiveClass | undefined;
}

/**
 * Returns the word for the type of a class, such as "Live". Classes of type `none` count as
 * canceled.
 */
export const liveWordOf = ({ type = 'live' }: Pick<LiveClass, 'type'>): string =>
  commonTexts[type === 'none' ? 'canceled' : type];

/** Returns a line such as "Live today at 7:00 PM", with a non-breaking space in the time. */
export function liveLineOf({ liveClass }: ContentCardView): string | undefined {
  if (liveClass?.startsAt === undefined) return undefined;
  const kind = liveWordOf(liveClass);
  const date = toDate(liveClass.startsAt);
  const time = format(date, 'h:mm\u00A0a');
  if (dayOf(liveClass.startsAt) === dayOf(now()))
    return browseTexts.typeAtTime(`${kind} ${commonTexts.today.toLowerCase()}`, time);
  return browseTexts.typeOnDateAndTime(kind, format(date, 'MMM d'), time);
}
