import { followAppLifecycle } from '#host/lifecycle.ts';
import { stayUndisturbed } from '#host/livePage.ts';
import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import { elapsedDuration } from '#models/activity/workoutCompletion.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { Duration } from '#models/kernel/dateTime.ts';
import { inMilliseconds, microseconds } from '#models/kernel/dateTime.ts';
import type { Section } from '#models/player/section.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { selectInterruptedWorkout } from '#store/workoutActivities.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { firstActiveSection } from '../film/sections.ts';
import type { TimelinePlayer } from '../film/TimelinePlayer.ts';
import { endInterruptedWorkout } from './interruptedWorkout.ts';
import { onwardClock } from './onwardClock.ts';
import { discardReasonOf, makeCompletion, makeSetActivity, makeSkeleton } from './records.ts';
import type { EndReason, SessionEvent } from './session.ts';
import {
  isSessionWorthSaving,
  newSession,
  ongoingStateOf,
  session,
  TICK,
  timingOf,
} from './session.ts';

const log = namedLogger('GuidedWorkoutController');

export interface WorkoutOutcome {
  readonly reason: EndReason;
  readonly isKept: boolean;
  /** Without what it took to load. */
  readonly elapsedDuration: Duration;
}

interface Options {
  readonly workout: Workout;
  readonly player: TimelinePlayer;
  readonly onStarted?: (() => void) | undefined;
  /** Called once. The record is in the store by then, and on its way to the server. */
  readonly onEnded: (outcome: WorkoutOutcome) => void;
}

export type WorkoutSession = ReturnType<typeof startWorkoutSession>;

/**
 * Follows a player through a workout, and records what the member does. It belongs to no component:
 * whoever starts it ends it with `dispose`. A workout that has not ended by then goes on where it stood
 * when it is started again.
 */
export function startWorkoutSession({ workout, player, onStarted, onEnded }: Options) {
  const now = onwardClock();
  const interrupted = selectFromStore(selectInterruptedWorkout);
  const resumed =
    interrupted?.activity.skeleton.workoutId === workout.id ? interrupted?.place : undefined;
  let workoutActivityId = resumed?.workoutActivityId ?? '';
  let state = newSession(resumed);
  /** The member can still add to it. After a log-out there is none. */
  const openRecord = (): WorkoutActivity | undefined => {
    const record = selectFromStore(({ workoutActivities: all }) => all?.get(workoutActivityId));
    return record?.complete ? undefined : record;
  };
  const stops: (() => void)[] = [];
  const ended = new AbortController();

  function stop(): void {
    ended.abort();
    for (const one of stops.splice(0)) one();
  }

  const untilNow = () => session(state, { kind: 'tick' }, now());
  const isWorthSaving = (): boolean =>
    isSessionWorthSaving(untilNow(), player.state.getState().duration ?? microseconds(0));

  function save(): void {
    if (state.startedAt === undefined || !openRecord()) return;
    const position = player.position();
    storeActions().saveOngoingWorkoutState(
      ongoingStateOf(untilNow(), { workoutActivityId, position }),
    );
  }

  function recordStart(): void {
    const userId = selectFromStore(selectSignedInMemberId);
    if (userId !== undefined && !openRecord()) {
      endInterruptedWorkout();
      const skeleton = selectFromStore((all) =>
        makeSkeleton(all, userId, workout, state.startedAt!),
      );
      ({ workoutActivityId } = skeleton);
      storeActions().startWorkoutActivity(skeleton);
    }
    save();
    onStarted?.();
  }

  function recordSet(): void {
    save(); // first: who is cut off here must not find the set both done and under way
    const set = openRecord() && makeSetActivity(state.endedSet!, workoutActivityId);
    if (set) storeActions().saveWorkoutSetActivity(set);
  }

  function recordEnd(): void {
    stop();
    const { reason, shouldSave } = state.end!;
    // An interrupted workout whose film doesn't come is still there to be resumed.
    const activity = state.startedAt === undefined ? undefined : openRecord();
    const isKept = activity !== undefined && (shouldSave ?? isWorthSaving());
    if (activity) {
      const planned = selectFromStore((all) => selectWorkout(all, workout)?.sets);
      const why = discardReasonOf({
        reason,
        isWorthSaving: isWorthSaving(),
        hasDoneSets: activity.workoutSetActivities.length > 0,
        hasPlannedSets: (planned?.length ?? 0) > 0,
      });
      storeActions().completeWorkoutActivity(makeCompletion(activity, state, !isKept, why));
    }
    onEnded({ reason, isKept, elapsedDuration: elapsedDuration(timingOf(state)) });
  }

  function handle(event: SessionEvent): void {
    const before = state;
    state = session(before, event, now());
    if (before.startedAt === undefined && state.startedAt !== undefined) recordStart();
    if (before.endedSet !== state.endedSet) recordSet();
    if (!before.end && state.end) recordEnd();
  }

  function followPlayer(): void {
    const value = player.state.getState();
    if (value.duration === undefined || !value.size) return;
    // Before anything is saved: the start of the film would take the place of where they stood.
    if (state.startedAt === undefined && state.resumed)
      player.seekTo(microseconds(state.resumed.position));
    if (value.playbackState === 'completed') handle({ kind: 'end', reason: 'completed' });
    else handle({ kind: 'pace', pace: value.pace });
  }

  function followEffort(section: Section | undefined): void {
    const progress = player.progress.getState();
    const workoutSet = section && firstActiveSection(progress, 'workoutSet')?.workoutSet;
    const side = firstActiveSection(progress, 'side')?.intValue;
    if (!section && !state.currentSet && !state.interruptedSet) log.warn('No set to end');
    handle({ kind: 'effort', set: workoutSet && { workoutSet, side } });
  }

  function tick(): void {
    handle({ kind: 'tick' });
    save();
  }

  function play(): void {
    if (!ended.signal.aborted) followPlayer();
    if (ended.signal.aborted) return; // also if the film is over already
    const timer = setInterval(tick, inMilliseconds(TICK));
    stops.push(
      () => clearInterval(timer),
      followAppLifecycle(tick),
      player.state.subscribe(followPlayer),
      player.followSection('durationGoal', followEffort),
    );
  }
  queueMicrotask(play); // the caller needs the session first
  stayUndisturbed(ended.signal);

  return {
    /** For whatever means nothing any more once the workout has ended. */
    ended: ended.signal,
    /** So far, without what it took to load. */
    elapsedDuration: (): Duration => elapsedDuration(timingOf(untilNow())),
    /** Whether there is so much of it that the member should be asked. */
    isWorthSaving,
    /** Keeps the workout, or not; unless told, it is kept if it is worth it. */
    end: (reason: EndReason, shouldSave?: boolean): void =>
      handle({ kind: 'end', reason, shouldSave }),
    dispose(): void {
      if (!ended.signal.aborted) save(); // once: by the second time it may go on in another session
      stop();
      if (!openRecord()) storeActions().clearOngoingWorkoutActivity({ workoutActivityId });
    },
  };
}
