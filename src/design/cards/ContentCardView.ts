import { format } from 'date-fns';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Level, LiveType, TargetArea } from '#models/catalogue/traits.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now, toDate } from '#models/kernel/dateTime.ts';

/** A class that is streamed at a fixed time. */
export interface LiveClass {
  readonly id?: string | undefined;
  readonly startsAt?: DateTime | undefined;
  readonly type?: LiveType | undefined;
  /** That it is on, or about to begin. */
  readonly news?: string | undefined;
}

/** What a content card tells of a workout, a program, a class or a video. */
export interface ContentCardView {
  readonly title: string;
  /** Of a program's workout: which one it is. Of a class: when it is. */
  readonly subtitle?: string | undefined;
  readonly assetId?: string | undefined;
  readonly minutes?: number | undefined;
  /** Of a program, with the workouts in each of them. */
  readonly weeks?: number | undefined;
  readonly workoutsPerWeek?: number | undefined;
  readonly workoutMinutes?: readonly number[] | undefined;
  readonly targetArea?: TargetArea | undefined;
  readonly level?: Level | undefined;
  /** What it is good for. */
  readonly goal?: string | undefined;
  /** The kind of training. */
  readonly contentTag?: string | undefined;
  readonly isCompleted?: boolean | undefined;
  readonly isProgram?: boolean | undefined;
  readonly isInfoVideo?: boolean | undefined;
  readonly isCustomWorkout?: boolean | undefined;
  /** Its duration or level can be chosen. */
  readonly isAdjustable?: boolean | undefined;
  /** It needs no trainer. */
  readonly mobileFriendly?: boolean | undefined;
  /** It was recorded in a class. */
  readonly isLive?: boolean | undefined;
  readonly liveClass?: LiveClass | undefined;
}

/** What a class is called on its badge and in its title. One that is none any more was cancelled. */
export const liveWordOf = ({ type = 'live' }: Pick<LiveClass, 'type'>): string =>
  commonTexts[type === 'none' ? 'canceled' : type];

/** "Live today at 7:00 PM", with a time that doesn't break. */
export function liveLineOf({ liveClass }: ContentCardView): string | undefined {
  if (liveClass?.startsAt === undefined) return undefined;
  const kind = liveWordOf(liveClass);
  const date = toDate(liveClass.startsAt);
  const time = format(date, 'h:mm\u00A0a');
  if (dayOf(liveClass.startsAt) === dayOf(now()))
    return browseTexts.typeAtTime(`${kind} ${commonTexts.today.toLowerCase()}`, time);
  return browseTexts.typeOnDateAndTime(kind, format(date, 'MMM d'), time);
}
