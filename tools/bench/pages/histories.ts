import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { plus, seconds } from '#models/kernel/dateTime.ts';
import { MovementSummary } from '#models/progress/movementStatistics.ts';

/** A timestamp with microseconds, as trainers send them. */
const FIRST = 1_767_000_000_123_456 as DateTime;

const performedSet = (begin: DateTime, index: number): MovementSet =>
  MovementSet.make({
    repetition: index + 1,
    repCount: 10,
    repGoal: 10,
    weight: 42.5,
    burnout: false,
    beginTime: begin,
    endTime: plus(begin, seconds(40)),
    oneRepMax: 61.3,
    maxConPower: 312.4,
    totalVolume: 425,
    totalWork: 2_310,
    warmUp: index === 0,
  });

const performedMovement = (begin: DateTime, index: number): MovementSummary =>
  MovementSummary.make({
    movementId: `movement-${index}`,
    movementName: `Movement ${index}`,
    totalVolume: 1_700,
    totalReps: 40,
    blockNumber: index >> 1,
    sets: Array.from({ length: 4 }, (_, set) =>
      performedSet(plus(begin, seconds(index * 240 + set * 60)), set),
    ),
  });

/** Creates past workouts with 24 performed sets each. */
export const manyHistories = (count: number): WorkoutHistory[] =>
  Array.from({ length: count }, (_, index) => {
    const begin = plus(FIRST, seconds(index * 86_400));
    return WorkoutHistory.make({
      id: `history-${index}`,
      name: `Workout ${index}`,
      workoutId: `workout-${index % 50}`,
      isInProgram: false,
      isGuidedWorkout: true,
      utcTimestamp: begin,
      endTime: plus(begin, seconds(1_800)),
      targetArea: 'full',
      level: 'beginner',
      totalDuration: 1_800,
      totalReps: 240,
      totalVolume: 10_200,
      workoutType: 'linear',
      movementSets: Array.from({ length: 6 }, (_movement, movement) =>
        performedMovement(begin, movement),
      ),
    });
  });
