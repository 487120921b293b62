import type { OngoingWorkoutState as Ongoing } from '#models/activity/workoutActivity.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import type { WorkoutTiming } from '#models/activity/workoutCompletion.ts';
import { elapsedDuration, isWorthSaving } from '#models/activity/workoutCompletion.ts';
import type { DateTime, Duration } from '#models/kernel/dateTime.ts';
import { between, microseconds, minutes, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Pace } from '#models/player/playback.ts';
import type { BeginSetEvent, EndSetEvent } from '#models/player/playerWorkoutSet.ts';

// The bookkeeping of a workout that is followed on the phone. Nothing in here reads a clock: a phone
// that sleeps holds back every timer, so what has passed is counted when something happens.

export type EndReason = 'completed' | 'exited' | 'timeOut';

interface WorkoutEndResult {
  readonly reason: EndReason;
  /** Unless given, it is kept if it is worth it. */
  readonly shouldSave?: boolean | undefined;
}

export type SessionEvent =
  | { readonly kind: 'pace'; readonly pace: Pace }
  /** The exercise of a set begins; without one it ends. */
  | { readonly kind: 'effort'; readonly set?: Omit<BeginSetEvent, 'time'> | undefined }
  | { readonly kind: 'tick' }
  | ({ readonly kind: 'end' } & WorkoutEndResult);

export interface Session {
  /** Where an interrupted workout goes on. */
  readonly resumed?: Ongoing | undefined;
  readonly startedAt?: DateTime | undefined;
  /** Whoever has to wait for the film does not rest. */
  readonly pace: Pace;
  readonly pausedAt?: DateTime | undefined;
  /** Until when the durations are counted. */
  readonly countedAt: DateTime;
  /** From its start, with all pauses. */
  readonly elapsed: Duration;
  readonly paused: Duration;
  readonly loading: Duration;
  readonly currentSet?: (BeginSetEvent & { readonly paused: Duration }) | undefined;
  /** In which the workout was interrupted. It goes on if the film comes to it first. */
  readonly interruptedSet?: EndSetEvent | undefined;
  /** The latest that has ended. */
  readonly endedSet?: EndSetEvent | undefined;
  readonly end?: WorkoutEndResult | undefined;
}

/** Unless the phone sleeps, something happens at least so often. */
export const TICK = seconds(4);
const LONGEST_PAUSE = minutes(90);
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
  // The phone has slept, or somebody has set its clock: neither is exercise, nor a pause.
  const isLost = pace === 'playing' && passed > 3 * TICK;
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

/** The set under way, as if it ended now. */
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
  const begun = state.startedAt === undefined && {
    startedAt: now,
    countedAt: now,
    interruptedSet: state.resumed?.currentSet,
  };
  return { ...state, ...begun, pace, pausedAt };
}

/** What follows from an event. The first one starts the workout; none changes it once it has ended. */
export function session(before: Session, event: SessionEvent, now: DateTime): Session {
  if (before.end) return before;
  const timeOut = before.pausedAt === undefined ? undefined : plus(before.pausedAt, LONGEST_PAUSE);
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

/** With the sessions before it. */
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

/** What is kept of it, so that it can go on after a reload or with a new battery. */
export const ongoingStateOf = (
  state: Session,
  place: Pick<Ongoing, 'workoutActivityId' | 'position'>,
): Ongoing =>
  OngoingWorkoutState.make({
    ...timingOf(state),
    ...place,
    currentSet: setUntil(state.countedAt, state),
  });

/** A short workout always is; of any other the member has to have done a minute. */
export function isSessionWorthSaving(state: Session, filmLength: Duration): boolean {
  const before = state.resumed ? elapsedDuration(state.resumed) : none;
  return before + filmLength <= minutes(1) || isWorthSaving(timingOf(state));
}
