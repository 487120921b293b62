import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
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
import { firstActiveSection } from '../video/sections.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { endInterruptedWorkout } from './interruptedWorkout.ts';
import { monotonicClock } from './monotonicClock.ts';
import { discardReasonOf, makeCompletion, makeSetActivity, makeSkeleton } from './records.ts';
import type { EndReason, SessionEvent } from './sessionReducer.ts';
import {
  isSessionWorthSaving,
  MAX_TICK,
  newSession,
  ongoingStateOf,
  sessionReducer,
  timingOf,
} from './sessionReducer.ts';

const log = namedLogger('GuidedWorkoutController');

export interface WorkoutOutcome {
  readonly reason: EndReason;
  readonly isKept: boolean;
  /** Duration without the loading time. */
  readonly elapsedDuration: Duration;
}

interface Options {
  readonly workout: Workout;
  readonly player: TimelinePlayer;
  readonly onStarted?: (() => void) | undefined;
  /** Called once, when the workout is complete in the store. Its upload may still be in flight. */
  readonly onEnded: (outcome: WorkoutOutcome) => void;
}

export type WorkoutSession = ReturnType<typeof startWorkoutSession>;

/**
 * Records a workout while the player plays it. The caller must call `dispose`. If the workout
 * hasn't ended before that, the next session of the same workout resumes it.
 */
export function startWorkoutSession({ workout, player, onStarted, onEnded }: Options) {
  const now = monotonicClock();
  const interrupted = selectFromStore(selectInterruptedWorkout);
  const resumed =
    interrupted?.activity.skeleton.workoutId === workout.id ? interrupted?.position : undefined;
  let workoutActivityId = resumed?.workoutActivityId ?? '';
  let state = newSession(resumed);
  /** Returns the record of this workout until it is complete. Undefined after log-out. */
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

  const untilNow = () => sessionReducer(state, { kind: 'tick' }, now());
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
    save(); // Save the state first. Otherwise, after a crash at this point, the set would be both done and in progress.
    const set = openRecord() && makeSetActivity(state.endedSet!, workoutActivityId);
    if (set) storeActions().saveWorkoutSetActivity(set);
  }

  function recordEnd(): void {
    stop();
    const { reason, shouldSave } = state.end!;
    // If the video hasn't started, keep the interrupted workout, so it can be resumed.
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
    state = sessionReducer(before, event, now());
    if (before.startedAt === undefined && state.startedAt !== undefined) recordStart();
    if (before.endedSet !== state.endedSet) recordSet();
    if (!before.end && state.end) recordEnd();
  }

  function followPlayer(): void {
    const value = player.state.getState();
    if (value.duration === undefined || !value.size) return;
    // Jump before the first save, which would overwrite the resumed position with 0.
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
    if (ended.signal.aborted) return; // `followPlayer` may have ended the session
    const timer = setInterval(tick, inMilliseconds(MAX_TICK));
    stops.push(
      () => clearInterval(timer),
      subscribeToAppLifecycle(tick),
      player.state.subscribe(followPlayer),
      player.followSection('durationGoal', followEffort),
    );
  }
  queueMicrotask(play); // the caller needs the session first
  stayUndisturbed(ended.signal);

  return {
    /** Aborted when the workout has ended. */
    ended: ended.signal,
    /** Returns the duration so far, without the loading time. */
    elapsedDuration: (): Duration => elapsedDuration(timingOf(untilNow())),
    /** True if the workout is long enough to ask the member whether to save it. */
    isWorthSaving,
    /** Ends the workout. Without `shouldSave`, it is saved if it is long enough. */
    end: (reason: EndReason, shouldSave?: boolean): void =>
      handle({ kind: 'end', reason, shouldSave }),
    dispose(): void {
      if (!ended.signal.aborted) save(); // only once, because another session may have resumed the workout
      stop();
      if (!openRecord()) storeActions().clearOngoingWorkoutActivity({ workoutActivityId });
    },
  };
}
