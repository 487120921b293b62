import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type {
  DiscardReason,
  WorkoutActivity,
  WorkoutActivityComplete,
} from '#models/activity/workoutActivity.ts';
import { WorkoutActivitySkeleton } from '#models/activity/workoutActivity.ts';
import {
  elapsedDuration,
  makeWorkoutActivityComplete,
} from '#models/activity/workoutCompletion.ts';
import type { AppState } from '#models/AppState.ts';
import { ContentCard } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { WorkoutType } from '#models/catalogue/workout.ts';
import { isGuidedWorkout } from '#models/catalogue/workoutValues.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import type { DateTime, Duration } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import type { EndSetEvent } from '#models/player/playerWorkoutSet.ts';
import { PlayerWorkoutSet } from '#models/player/playerWorkoutSet.ts';
import { selectFormOf } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { EndReason, Session } from './sessionReducer.ts';
import { timingOf } from './sessionReducer.ts';

// Creates the records of a workout for the store and the server.

const log = namedLogger('_GuidedWorkoutRepositoryState');

/** Creates the first record of a workout, when it starts. */
export function makeSkeleton(
  state: AppState,
  userId: string,
  workout: Workout,
  beginTime: DateTime,
): WorkoutActivitySkeleton {
  const { programId, targetArea } = workout;
  const program = state.programs?.get(programId ?? '');
  const enrollment = selectCurrentEnrollment(state);
  return WorkoutActivitySkeleton.make({
    workoutActivityId: randomUuid(),
    userId,
    workoutId: workout.id ?? '',
    workoutType: String(WorkoutType.write(workout.type ?? 'other')),
    programEnrollmentId:
      programId !== undefined && enrollment?.programId === programId ? enrollment.id : undefined,
    programId,
    beginTime,
    contentCard: ContentCard.make({
      coachId: workout.coachId,
      workoutTitle: workout.title,
      isGuidedWorkout: isGuidedWorkout(workout),
      level: workout.level,
      targetArea,
      isActiveRecovery: targetArea === 'activeRecovery',
      imageUrl: workout.previewMediaUrl,
      assetId: workout.assetId,
      programName: program?.name,
      workoutsPerWeek: program?.workoutsPerWeek,
      programWeeks: program?.weeks,
      programWeek: workout.programWeek,
      programDay: workout.programDay,
      workoutNumber: workout.workoutNumber,
      adjustmentItemIds: selectFormOf(state, workout),
      programWorkoutId: workout.programWorkoutId,
      trainingTypeIds: workout.trainingTypeIds,
    }),
  });
}

const wholeSeconds = (time: DateTime | Duration): number => Math.floor(time / seconds(1));

/** Creates the record of a completed set. Returns undefined if it took less than a second. */
export function makeSetActivity(
  { workoutSet, side, beginTime, endTime, restDuration }: EndSetEvent,
  workoutActivityId: string,
): WorkoutSetActivity | undefined {
  const { id, modelId: _model, description: _description, ...prescribed } = workoutSet;
  const exercised = wholeSeconds(endTime) - wholeSeconds(beginTime) - wholeSeconds(restDuration);
  const duration = Math.min(exercised, workoutSet.prescribedDuration ?? Infinity);
  if (duration <= 0) {
    const set = PlayerWorkoutSet.text(change(workoutSet, { description: undefined })); // may contain text by a member
    const times = `started ${dateTime.text(beginTime)}, ended: ${dateTime.text(endTime)}`;
    log.warn(`Ignoring zero duration set ${set}, ${times}, rest time: ${restDuration}`);
    return undefined;
  }
  return WorkoutSetActivity.make({
    ...prescribed,
    id: randomUuid(),
    setId: id,
    workoutActivityId,
    sideNumber: side,
    beginTime,
    endTime,
    duration,
  });
}

interface Outcome {
  readonly reason: EndReason;
  readonly isWorthSaving: boolean;
  readonly hasDoneSets: boolean;
  readonly hasPlannedSets: boolean;
}

/** Returns the reason for discarding a workout. */
export function discardReasonOf(outcome: Outcome): DiscardReason | undefined {
  if (outcome.reason === 'timeOut') return 'tooLateToResume';
  if (!outcome.isWorthSaving) return 'tooShort';
  if (!outcome.hasDoneSets && outcome.hasPlannedSets) return 'noCompletedSets';
  return outcome.reason === 'exited' ? 'userChoice' : undefined;
}

/** Creates the last record of a workout, when it ends. */
export function makeCompletion(
  activity: WorkoutActivity,
  session: Session,
  discarded: boolean,
  discardReason: DiscardReason | undefined,
): WorkoutActivityComplete {
  const timing = timingOf(session);
  const complete = makeWorkoutActivityComplete(activity, {
    endTime: session.countedAt,
    elapsedDuration: elapsedDuration(timing),
    restDuration: timing.restDuration,
  });
  return change(complete, { discarded, discardReason: discarded ? discardReason : undefined });
}
