/*
 * Turns a compact table into full catalogue workouts. Each row gives what matters about a workout,
 * and `composeWorkout` fills in the rest: an id from the title, texts, goals and a publishing date
 * drawn from a generator made from that title, and the sets that `composeSets` builds. Fields in
 * the last column of a row replace the defaults. `composeWorkouts` builds new objects at each
 * call, with dates relative to the current day, and `inBrief` reduces a workout to what lists
 * need.
 */
import { mobilityWorkoutIds } from '#models/catalogue/mobilityWorkoutIds.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type {
  Level,
  TargetArea,
  TrainingTypeId as TrainingType,
} from '#models/catalogue/traits.ts';
import { TrainingTypeId } from '#models/catalogue/traits.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { momentAt } from '../days.ts';
import { slug } from '../names.ts';
import { randomFrom } from '../random.ts';
import { coachNamed } from './coaches.ts';
import { goals, trainingEffectOf } from './goals.ts';
import { composeSets } from './sets.ts';

/**
 * The coach is a first name that `coachNamed` has to find, and the minutes become a duration in
 * seconds. The optional last part can hold any field of a workout, but `composeWorkout` reads just
 * the id and `mobileFriendly` from it before it builds the sets. Other fields replaced there, such
 * as the area, don't influence the sets.
 */
type Row = [
  title: string,
  coach: string,
  level: Level,
  area: TargetArea,
  type: TrainingType,
  minutes: number,
  more?: Partial<Workout>,
];

/**
 * Shared by many rows, which is fine because `composeWorkout` only reads it. Rows that also need a
 * fixed id spread it into an object of their own.
 */
const onTheGo = { mobileFriendly: true };

/** The id of a workout that needs no trainer, for tests. */
export const ON_THE_GO_WORKOUT = mobilityWorkoutIds.ankleCalfAndShinRecovery;

/**
 * A title is more than a label: the id, the random draws and the input of `composeSets` depend on
 * it. Retitling 'Push Day' would change its id, while the favorites and plans of the active member
 * still name 'push-day'. Rows with an explicit id keep it under any title. The row with the id of
 * `ON_THE_GO_WORKOUT` has to stay mobile-friendly. The `!` after an index checks nothing at run
 * time, so `firstWorkoutIds` needs two entries and `baselineWorkoutIds` one.
 */
const rows: readonly Row[] = [
  ['Full Body Foundations', 'Mara', 'beginner', 'full', 'strength', 30],
  ['Heavy Pulls', 'Mara', 'advanced', 'upper', 'strength', 45],
  ['Push Day', 'Dorian', 'intermediate', 'upper', 'strength', 40],
  ['Leg Day, No Excuses', 'Dorian', 'advanced', 'lower', 'strength', 50],
  ['Squat Clinic', 'Ravi', 'beginner', 'lower', 'strength', 25],
  ['The Patient Deadlift', 'Ravi', 'intermediate', 'lower', 'strength', 35],
  ['Shoulders That Reach the Top Shelf', 'Mara', 'intermediate', 'upper', 'strength', 30],
  ['Arms Before Breakfast', 'Dorian', 'all', 'upper', 'strength', 15],
  ['Back to Back', 'Piet', 'advanced', 'upper', 'strength', 45],
  ['Old-School Five by Five', 'Piet', 'advanced', 'full', 'strength', 60],
  [
    'Everything You Wanted to Know About Your Glutes but Were Too Tired to Ask: Part Two',
    'Cassia',
    'intermediate',
    'lower',
    'strength',
    40,
  ],
  ['Core Values', 'Ines', 'all', 'core', 'strength', 20],
  ['Anti-Rotation Station', 'Jonah', 'intermediate', 'core', 'strength', 20],
  ['Total Body Tempo', 'Ravi', 'intermediate', 'full', 'strength', 45],
  ['Slow Eccentrics', 'Ravi', 'advanced', 'full', 'strength', 40],
  ['Upper Body Starter', 'Tove', 'beginner', 'upper', 'strength', 20],
  ['Lower Body Starter', 'Tove', 'beginner', 'lower', 'strength', 20],
  ['Superset Sunday', 'Dorian', 'intermediate', 'full', 'strength', 35],
  ['Ten-Minute Press', 'Mara', 'all', 'upper', 'strength', 10],
  ['Chest and Rest', 'Piet', 'intermediate', 'upper', 'strength', 30],
  ['Hinge Benefits', 'Cassia', 'intermediate', 'lower', 'strength', 30],
  ['Row Your Own Boat', 'Mara', 'beginner', 'upper', 'strength', 25],
  ['Sweat Equity', 'Cassia', 'intermediate', 'full', 'highIntensity', 25],
  ['Thirty On, Thirty Off', 'Cassia', 'advanced', 'full', 'highIntensity', 30],
  ['Lunchtime Lightning', 'Cassia', 'all', 'full', 'highIntensity', 15, onTheGo],
  ['Hotel Room Hero', 'Dorian', 'all', 'full', 'highIntensity', 20, onTheGo],
  ['No Jumping, Sleeping Baby', 'Oluwaseun', 'beginner', 'full', 'highIntensity', 20, onTheGo],
  ['Burpees, Unfortunately', 'Dorian', 'advanced', 'full', 'highIntensity', 15, onTheGo],
  ['Cardio Without the Bike', 'Cassia', 'beginner', 'full', 'cardio', 20, onTheGo],
  ['Power Intervals', 'Keiko', 'advanced', 'full', 'cardio', 30],
  ['Southpaw Basics', 'Keiko', 'beginner', 'full', 'boxing', 20, onTheGo],
  ['Six Rounds', 'Keiko', 'intermediate', 'full', 'boxing', 30, onTheGo],
  ['Twelve Rounds', 'Keiko', 'advanced', 'full', 'boxing', 60, onTheGo],
  ['Hands Up, Chin Down', 'Keiko', 'all', 'upper', 'boxing', 25],
  ['Classical Mat', 'Ines', 'beginner', 'core', 'pilates', 30, onTheGo],
  ['Reformer Feeling at Home', 'Ines', 'intermediate', 'lower', 'pilates', 35],
  ['The Hundred and Then Some', 'Ines', 'advanced', 'core', 'pilates', 40, onTheGo],
  ['Pulse and Repeat', 'Ines', 'intermediate', 'lower', 'barre', 30, onTheGo],
  ['Barre for Beginners Who Have Never Danced', 'Ines', 'beginner', 'lower', 'barre', 20, onTheGo],
  ['Morning Flow', 'Tove', 'all', 'activeRecovery', 'yoga', 20, onTheGo],
  ['Slow Sunday Yoga', 'Tove', 'beginner', 'activeRecovery', 'yoga', 45, onTheGo],
  ['Balance on a Small Rug', 'Tove', 'intermediate', 'activeRecovery', 'yoga', 30, onTheGo],
  ['Hips and Hamstrings', 'Tove', 'all', 'activeRecovery', 'mobility', 15, onTheGo],
  ['Desk Shoulders', 'Tove', 'all', 'activeRecovery', 'mobility', 10, onTheGo],
  [
    'Ankle, Calf, and Shin Recovery',
    'Tove',
    'all',
    'activeRecovery',
    'recovery',
    10,
    { ...onTheGo, id: mobilityWorkoutIds.ankleCalfAndShinRecovery },
  ],
  [
    'Ankle and Calf Recovery',
    'Tove',
    'all',
    'activeRecovery',
    'recovery',
    10,
    { ...onTheGo, id: mobilityWorkoutIds.ankleAndCalfRecovery },
  ],
  [
    'Calf Stretch and Roll',
    'Tove',
    'all',
    'activeRecovery',
    'recovery',
    5,
    { ...onTheGo, id: mobilityWorkoutIds.calfStretchAndRoll },
  ],
  [
    'Ankle Fitness for Mobility',
    'Ravi',
    'all',
    'activeRecovery',
    'mobility',
    15,
    { ...onTheGo, id: mobilityWorkoutIds.ankleFitness },
  ],
  [
    'Ankle Clinic',
    'Ravi',
    'all',
    'activeRecovery',
    'mobility',
    15,
    { ...onTheGo, id: mobilityWorkoutIds.ankleClinic },
  ],
  [
    'Wrist and Ankle Mobility',
    'Ravi',
    'all',
    'activeRecovery',
    'mobility',
    10,
    { ...onTheGo, id: mobilityWorkoutIds.wristAndAnkleMobility },
  ],
  ['Five-Minute Warm Up', 'Mara', 'all', 'activeRecovery', 'warmUp', 5, onTheGo],
  ['Warm Up for Heavy Days', 'Mara', 'all', 'activeRecovery', 'warmUp', 10, onTheGo],
  ['Sit Down, Breathe Out', 'Tove', 'all', 'activeRecovery', 'meditation', 5, onTheGo],
  ['Longer Off the Tee', 'Jonah', 'intermediate', 'full', 'golf', 30],
  ['Back Nine Stamina', 'Jonah', 'beginner', 'core', 'golf', 25],
  ['Second Trimester Strength', 'Oluwaseun', 'all', 'full', 'preAndPostnatal', 25],
  ['Six Weeks After', 'Oluwaseun', 'beginner', 'core', 'preAndPostnatal', 15, onTheGo],
  [
    'Your First Workout: Upper Body',
    'Mara',
    'all',
    'upper',
    'strength',
    20,
    { id: firstWorkoutIds[0]!, tags: ['CALIBRATION_TILE'] },
  ],
  [
    'Your First Workout: Lower Body',
    'Mara',
    'all',
    'lower',
    'strength',
    20,
    { id: firstWorkoutIds[1]!, tags: ['CALIBRATION_TILE'] },
  ],
  ['Strength Baseline', 'Mara', 'all', 'full', 'strength', 15, { id: baselineWorkoutIds[0]! }],
];

/**
 * One of these becomes the short description and also starts the long one, followed by one of the
 * endings. Four openings and four endings give 16 possible descriptions.
 */
const openings = [
  'Bring a towel and an open mind.',
  'Three blocks, three rounds, no small talk.',
  'We start easy and we do not stay there.',
  'A favorite of the people who film these.',
];
const endings = [
  'Your weights are already set: all you do is lift.',
  'Rest when the clock says so, not before.',
  'Leave one repetition in the tank on every set but the last.',
  'Finish with a stretch. Yes, you too.',
];

export function composeWorkout(row: Row): Workout {
  const [title, coach, level, targetArea, type, minutes, more = {}] = row;
  // Needed before the object is built, since the asset and the sets use it too. Leave a key out of
  // `more` instead of setting it to undefined: the fallback would apply here, but the spread at
  // the end would put undefined over it.
  const id = more.id ?? slug(title);
  // All draws for a workout share this generator, in this order: opening, goals, ending,
  // publishing date, training effects. Another draw in between can change the results of those
  // after it.
  const random = randomFrom(title);
  const shortDescription = random.pick(openings);
  const mobileFriendly = more.mobileFriendly ?? false;
  // Drawn once and kept, so that the training effects are computed for the same goals that the
  // workout lists.
  const goalIds = random.some(goals, 2).map((goal) => goal.id);
  // The spread of `more` has to stay last, or the defaults would win: the first workouts would
  // lose their 'CALIBRATION_TILE' to the empty tags. 'Squat Clinic' has 25 minutes and so a
  // duration of 1500. A draw of 45 publishes a workout 45 days ago at 9:00, so publishing dates
  // lie in the past and move along with today.
  return Workout.make({
    id,
    title,
    shortDescription,
    description: `${shortDescription} ${random.pick(endings)}`,
    coachId: coachNamed(coach).id,
    level,
    targetArea,
    duration: minutes * 60,
    publishState: 'published',
    publishedAt: momentAt(-random.between(20, 600), 9),
    type: 'linear',
    trainingTypeIds: [TrainingTypeId.write(type)],
    goalIds,
    trainingEffectGoals: trainingEffectOf(goalIds, random),
    assetId: `workout-${id}`,
    mobileFriendly,
    live: false,
    groupIds: [],
    tags: [],
    bodyRegions: [],
    sets: composeSets({ workoutId: id, title, targetArea, minutes, mobileFriendly }),
    ...more,
  });
}

/** Removes the fields that lists don't contain. */
export const inBrief = (workout: Workout): Workout => ({
  ...workout,
  sets: undefined,
  trainingEffectGoals: undefined,
});

/** Creates the workouts that don't belong to a program. */
export const composeWorkouts = (): readonly Workout[] => rows.map(composeWorkout);
