import type { OngoingWorkoutState as Ongoing } from '#models/activity/workoutActivity.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import type { WorkoutTiming } from '#models/activity/workoutCompletion.ts';
import { elapsedDuration, isWorthSaving } from '#models/activity/workoutCompletion.ts';
import type { DateTime, Duration } from '#models/kernel/dateTime.ts';
import { between, microseconds, minutes, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Pace } from '#models/player/playback.ts';
import type { BeginSetEvent, EndSetEvent } from '#models/player/playerWorkoutSet.ts';

// The state of a workout that the member follows on the phone. Nothing in this file reads the clock
// or uses timers, because a sleeping phone delays them. The passed time is counted on each event.

export type EndReason = 'completed' | 'exited' | 'timeOut';

interface WorkoutEndResult {
  readonly reason: EndReason;
  /** Defaults to saving the workout if it is long enough. */
  readonly shouldSave?: boolean | undefined;
}

export type SessionEvent =
  | { readonly kind: 'pace'; readonly pace: Pace }
  /** A set starts, or the current one ends if `set` is undefined. */
  | { readonly kind: 'effort'; readonly set?: Omit<BeginSetEvent, 'time'> | undefined }
  | { readonly kind: 'tick' }
  | ({ readonly kind: 'end' } & WorkoutEndResult);

export interface Session {
  /** The state of an interrupted workout that is resumed. */
  readonly resumed?: Ongoing | undefined;
  readonly startedAt?: DateTime | undefined;
  /** While it is `loading`, the time isn't counted as rest. */
  readonly pace: Pace;
  readonly pausedAt?: DateTime | undefined;
  /** The durations are counted up to this time. */
  readonly countedAt: DateTime;
  /** Time since the start, including pauses. */
  readonly elapsed: Duration;
  readonly paused: Duration;
  readonly loading: Duration;
  readonly currentSet?: (BeginSetEvent & { readonly paused: Duration }) | undefined;
  /**
   * The set in which the workout was interrupted. It continues if it is the first one that the
   * video reaches.
   */
  readonly interruptedSet?: EndSetEvent | undefined;
  /** The latest completed set. */
  readonly endedSet?: EndSetEvent | undefined;
  readonly end?: WorkoutEndResult | undefined;
}

/** Maximum time between two events, unless the phone sleeps. */
export const MAX_TICK = seconds(4);
const MAX_PAUSE = minutes(90);
const none = microseconds(0);

export const newSession = (resumed?: Ongoing): Session => ({
  resumed,
  pace: 'paused',
  countedAt: 0 as DateTime,
  elapsed: none,
  paused: none,
  loading: none,
});

const sum = (one: Duration, other: Duration): Duration => microseconds(one + other);
const wholeSeconds = (duration: Duration): Duration => seconds(Math.trunc(duration / seconds(1)));

function count(state: Session, now: DateTime): Session {
  if (state.startedAt === undefined) return state;
  const { pace, elapsed, paused, loading, currentSet } = state;
  const passed = between(state.countedAt, now);
  // A long gap means that the phone has slept or its time was changed. Count it neither as exercise
  // nor as a pause.
  const isLost = pace === 'playing' && passed > 3 * MAX_TICK;
  const idle = pace === 'playing' && !isLost ? none : passed;
  return {
    ...state,
    countedAt: now,
    elapsed: isLost ? elapsed : sum(elapsed, passed),
    paused: pace === 'paused' ? sum(paused, passed) : paused,
    loading: pace === 'loading' ? sum(loading, passed) : loading,
    currentSet: currentSet && { ...currentSet, paused: sum(currentSet.paused, idle) },
  };
}

/** Returns the current set as if it ended at this time. */
function setUntil(now: DateTime, { currentSet, interruptedSet }: Session): EndSetEvent | undefined {
  if (!currentSet) return interruptedSet;
  const { time: beginTime, workoutSet, side, paused } = currentSet;
  return { beginTime, endTime: now, workoutSet, side, restDuration: paused };
}

function endSet(state: Session, now: DateTime): Session {
  const endedSet = setUntil(now, state);
  if (!endedSet) return state;
  return { ...state, currentSet: undefined, interruptedSet: undefined, endedSet };
}

function beginSet(state: Session, set: Omit<BeginSetEvent, 'time'>, now: DateTime): Session {
  const before = state.interruptedSet;
  if (before?.workoutSet.id !== set.workoutSet.id || before.side !== set.side)
    return { ...endSet(state, now), currentSet: { ...set, time: now, paused: none } };
  const paused = sum(before.restDuration, between(before.endTime, now));
  return {
    ...state,
    interruptedSet: undefined,
    currentSet: { ...set, time: before.beginTime, paused },
  };
}

const end = (state: Session, result: WorkoutEndResult, now: DateTime): Session => ({
  ...endSet(state, now),
  end: result,
});

function setPace(state: Session, pace: Pace, now: DateTime): Session {
  const pausedAt = pace === 'paused' ? (state.pausedAt ?? now) : undefined;
  const initial = state.startedAt === undefined && {
    startedAt: now,
    countedAt: now,
    interruptedSet: state.resumed?.currentSet,
  };
  return { ...state, ...initial, pace, pausedAt };
}

/**
 * Returns the state after an event. The first event starts the workout. Events after the end are
 * ignored.
 */
export function sessionReducer(before: Session, event: SessionEvent, now: DateTime): Session {
  if (before.end) return before;
  const timeOut = before.pausedAt === undefined ? undefined : plus(before.pausedAt, MAX_PAUSE);
  if (timeOut !== undefined && timeOut <= now)
    return end(count(before, timeOut), { reason: 'timeOut' }, timeOut);
  const state = count(before, now);
  switch (event.kind) {
    case 'pace':
      return setPace(state, event.pace, now);
    case 'effort':
      return event.set ? beginSet(state, event.set, now) : endSet(state, now);
    case 'tick':
      return state;
    case 'end': {
      const { reason, shouldSave } = event;
      return end(state, { reason, shouldSave }, now);
    }
  }
}

/** Returns the durations, including those of earlier sessions of a resumed workout. */
export function timingOf(state: Session): WorkoutTiming {
  const { resumed, startedAt, countedAt, elapsed, paused, loading } = state;
  return {
    lastShownDateTime: countedAt,
    totalDurationBySession: new Map([
      ...(resumed?.totalDurationBySession ?? []),
      [startedAt ?? countedAt, elapsed],
    ]),
    restDuration: sum(resumed?.restDuration ?? none, wholeSeconds(paused)),
    loadingDuration: sum(resumed?.loadingDuration ?? none, loading),
  };
}

/**
 * Returns the data that is saved on the phone, so the workout can be resumed after a reload or a
 * crash.
 */
export const ongoingStateOf = (
  state: Session,
  place: Pick<Ongoing, 'workoutActivityId' | 'position'>,
): Ongoing =>
  OngoingWorkoutState.make({
    ...timingOf(state),
    ...place,
    currentSet: setUntil(state.countedAt, state),
  });

/**
 * True if the workout should be saved: either the video is at most a minute long, or the member has
 * exercised for a minute.
 */
export function isSessionWorthSaving(state: Session, videoLength: Duration): boolean {
  const before = state.resumed ? elapsedDuration(state.resumed) : none;
  return before + videoLength <= minutes(1) || isWorthSaving(timingOf(state));
}
