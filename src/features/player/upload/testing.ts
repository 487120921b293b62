import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import {
  OngoingWorkoutState,
  WorkoutActivityComplete,
  WorkoutActivityHeartRateData,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { ContentCard } from '#models/catalogue/tile.ts';
import { minutes, now } from '#models/kernel/dateTime.ts';
import { storeActions } from '#store/appStore.ts';

// Test helpers that record a workout of the active member with the id "done".

export const recordTestSet = (id: string) =>
  storeActions().saveWorkoutSetActivity(
    WorkoutSetActivity.make({
      id,
      workoutActivityId: 'done',
      workoutId: 'w',
      movementId: 'm',
      beginTime: now(),
      endTime: now(),
      duration: 30,
      blockNumber: 1,
      blockStart: true,
      repetition: 1,
      repetitionTotal: 1,
      burnout: false,
      spotter: false,
      eccentric: false,
      chains: false,
      skipDemo: false,
      skipSetup: false,
      finalSet: false,
      calibration: false,
      practice: false,
    }),
  );

export function startTestWorkout(workoutId = 'w', card: Partial<ContentCard> = {}) {
  storeActions().startWorkoutActivity(
    WorkoutActivitySkeleton.make({
      workoutActivityId: 'done',
      userId: 'active-member',
      workoutId,
      workoutType: 'Custom',
      beginTime: now(),
      contentCard: ContentCard.make({ isGuidedWorkout: false, isActiveRecovery: false, ...card }),
    }),
  );
}

/** Records a workout that was interrupted after two minutes. */
export function interruptWorkout(workoutId: string, card?: Partial<ContentCard>) {
  startTestWorkout(workoutId, card);
  storeActions().saveOngoingWorkoutState(
    OngoingWorkoutState.make({
      workoutActivityId: 'done',
      lastShownDateTime: now(),
      restDuration: minutes(0),
      totalDurationBySession: new Map([[now(), minutes(2)]]),
      position: 0,
    }),
  );
}

export function finishWorkout() {
  storeActions().addHeartRateData(
    WorkoutActivityHeartRateData.make({
      workoutActivityId: 'done',
      heartRates: [],
      maxHeartRate: 150,
      avgHeartRate: 120,
      minHeartRate: 90,
      heartRateSource: 'hrm',
    }),
  );
  storeActions().completeWorkoutActivity(
    WorkoutActivityComplete.make({
      workoutActivityId: 'done',
      endTime: now(),
      totalDuration: 60,
      activeDuration: 60,
      restDuration: 0,
      totalMovements: 1,
      totalSets: 2,
    }),
  );
}

export function recordWorkout() {
  startTestWorkout();
  recordTestSet('first');
  recordTestSet('second');
  finishWorkout();
  storeActions().clearOngoingWorkoutActivity({ workoutActivityId: 'done' });
}
