import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Workout } from '#models/catalogue/workout.ts';

const newSet = (workout: number, index: number): WorkoutSet =>
  WorkoutSet.make({
    id: `set-${workout}-${index}`,
    workoutId: `workout-${workout}`,
    blockId: `block-${index >> 2}`,
    blockStart: index % 4 === 0,
    sortOrder: index,
    movementId: `movement-${(index * 7) % 40}`,
    prescribedReps: 10,
    repetition: 1,
    repetitionTotal: 3,
    blockNumber: index >> 2,
    burnout: false,
    spotter: true,
    eccentric: false,
    chains: false,
    flex: false,
    finalSet: false,
    warmUp: index < 4,
    weightPercentage: 100,
    setGroup: 1,
    round: 1,
    movementSide: 'left',
  });

/** Creates workouts like those in the catalogue, with 24 sets each. */
export const manyWorkouts = (count: number): Workout[] =>
  Array.from({ length: count }, (_, index) =>
    Workout.make({
      id: `workout-${index}`,
      title: `Workout ${index}`,
      shortDescription: 'Strength for the whole body',
      description:
        'Three blocks for chest, back and legs, with a short warm-up before each of them.',
      coachId: `coach-${index % 10}`,
      sets: Array.from({ length: 24 }, (_set, setAt) => newSet(index, setAt)),
      duration: 1_800,
      publishState: 'published',
      level: 'beginner',
      targetArea: 'full',
      tags: ['strength', 'new'],
      goalIds: ['goal-1'],
      assetId: `asset-${index}`,
      mobileFriendly: true,
      type: 'linear',
    }),
  );
