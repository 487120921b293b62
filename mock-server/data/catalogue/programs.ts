/*
 * Expands one row per program into the program, its dated workouts and the variations that a
 * member can choose. A row's week is repeated to get the workouts, each workout gets one or many
 * variations, and the program keeps only those of the default adjustment. Ids build on each other:
 * the program's id starts those of its workouts, which start those of their variations. Later,
 * withAdjustment looks up a variation and lays its level and duration over the workout.
 */
import { Program, ProgramWorkout, Promotion } from '#models/catalogue/program.ts';
import type { TargetArea, TrainingTypeId } from '#models/catalogue/traits.ts';
import { Level } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { momentAt, spreadOverWeek } from '../days.ts';
import { slug } from '../names.ts';
import { randomFrom } from '../random.ts';
import { adjustmentItems, completeAdjustment } from './adjustments.ts';
import type { Catalogue } from './catalogue.ts';
import { coachNamed } from './coaches.ts';
import { trainingEffectOf } from './goals.ts';
import { composeWorkout, inBrief } from './workouts.ts';

/**
 * Without a type, composeDays uses 'strength'.
 */
type Day = [title: string, area: TargetArea, type?: TrainingTypeId];
/**
 * A row's extra fields go into the program unchanged, except promotedWith, which composeProgram
 * takes out and turns into a promotion.
 */
interface More extends Partial<Program> {
  /** Text for promoted programs, which are shown above the list of programs. */
  readonly promotedWith?: string;
}
/**
 * Elements are read by position, in composeProgram as well as in composeDays, which also reads the
 * last one as row[7]. A new element in the middle would shift them in both.
 */
type Row = [
  name: string,
  coach: string,
  level: Level,
  weeks: number,
  minutes: number,
  /** The workouts of one week. Each week repeats them. */
  days: readonly Day[],
  description: string,
  more?: More,
];

/**
 * Days that are used more than once. Sharing them works because composeDays only reads them and
 * numbers workouts by position: [full, core, full] gives two separate Full Body workouts a week.
 */
const upper: Day = ['Upper Body', 'upper'];
const lower: Day = ['Lower Body', 'lower'];
const full: Day = ['Full Body', 'full'];
const core: Day = ['Core', 'core'];
const flow: Day = ['Flow', 'activeRecovery', 'yoga'];

/**
 * The name does more than label a program. Its id and the draw for its publishing date come from
 * it, so renaming a program changes both, along with the ids of its workouts.
 */
const rows: readonly Row[] = [
  [
    'Three Strong Weeks',
    'Mara',
    'intermediate',
    3,
    30,
    [upper, lower, full],
    'Nine workouts that turn "I should lift" into "I lift". Choose your level and the time you have; the weights follow.',
    { isAdjustable: true, promotedWith: 'Nine workouts. Your level, your time.' },
  ],
  [
    'Push, Pull, Legs',
    'Dorian',
    'advanced',
    4,
    45,
    [
      ['Push', 'upper'],
      ['Pull', 'upper'],
      ['Legs', 'lower'],
    ],
    'The classic split with nothing added and nothing taken away.',
    { promotedWith: 'The classic, done properly.' },
  ],
  [
    'From the Couch to the Bar',
    'Ravi',
    'beginner',
    4,
    20,
    [full, core, full],
    'You have not trained for a while. Good: there are no habits to break.',
    { isAdjustable: true },
  ],
  [
    'Six Weeks of Getting Unreasonably Good at Picking Heavy Things  Off the Floor and Putting Them Back Down Gently',
    'Piet',
    'advanced',
    6,
    45,
    [lower, upper, ['Deadlift Day', 'lower']],
    'A deadlift program. The title says the rest.',
  ],
  [
    'Golf Strong',
    'Jonah',
    'intermediate',
    4,
    25,
    [
      ['Turn', 'core', 'golf'],
      ['Drive', 'full', 'golf'],
    ],
    'Two short sessions a week, from the first frost to the first tee time.',
  ],
  [
    'Bump and After',
    'Oluwaseun',
    'all',
    6,
    20,
    [full, ['Breath and Floor', 'core', 'preAndPostnatal']],
    'Strength for pregnancy and for the months that follow. Ask your doctor first.',
  ],
  [
    'Mat to the Max',
    'Ines',
    'intermediate',
    3,
    30,
    [
      ['Classical', 'core', 'pilates'],
      ['Side Body', 'core', 'pilates'],
      ['Seat and Thighs', 'lower', 'barre'],
    ],
    'Pilates for people who think that it is only stretching.',
    { mobileFriendly: true },
  ],
  [
    'First Bell',
    'Keiko',
    'beginner',
    2,
    20,
    [
      ['Stance', 'full', 'boxing'],
      ['Jab', 'upper', 'boxing'],
      ['Combinations', 'full', 'boxing'],
    ],
    'Learn to box without anybody hitting back.',
    { mobileFriendly: true, promotedWith: 'Learn to box. Nobody hits back.' },
  ],
  [
    'Bend, Don’t Break',
    'Tove',
    'all',
    2,
    15,
    [flow, ['Hips', 'activeRecovery', 'mobility'], ['Spine', 'activeRecovery', 'mobility'], flow],
    'A fortnight of mobility, fifteen minutes at a time.',
    { mobileFriendly: true },
  ],
  [
    'Metabolic May',
    'Cassia',
    'intermediate',
    4,
    30,
    [full, core, full, lower],
    'It works in the other months too.',
  ],
  [
    'Strong Past Sixty',
    'Ravi',
    'beginner',
    4,
    25,
    [full, lower],
    'Bones like load. Give them some.',
  ],
  ['The Minimalist', 'Mara', 'all', 4, 20, [full, full], 'Two workouts a week, and a life.'],
];

/**
 * Creates the workouts of all weeks in order. With three weeks of three days there are nine. Index
 * 4 takes the second day, and becomes week 2 (4 / 3 rounded down, plus 1), day 2 (4 % 3, plus 1)
 * and workout number 5.
 */
function composeDays(programId: string, row: Row): readonly Workout[] {
  const [, coach, level, weeks, minutes, days] = row;
  return Array.from({ length: weeks * days.length }, (_, index) => {
    // The remainder keeps the index inside the week, so a row needs at least one day.
    const [title, area, type = 'strength'] = days[index % days.length]!;
    return composeWorkout([
      title,
      coach,
      level,
      area,
      type,
      minutes,
      {
        id: `${programId}-${index + 1}`,
        programId,
        programWeek: Math.floor(index / days.length) + 1,
        programDay: (index % days.length) + 1,
        workoutNumber: index + 1,
        mobileFriendly: row[7]?.mobileFriendly ?? false,
      },
    ]);
  });
}

/** Returns the variations of a workout in an adjustable program: each level with each duration. */
function variationsOf(workout: Workout): readonly ProgramWorkout[] {
  // Levels and durations are told apart by the item's name. Every level is paired with every
  // duration, so two levels and three durations would give six variations. A duration value of 30
  // is stored as 1800 seconds.
  const valuesOf = (name: string) => adjustmentItems.filter((item) => item.name === name);
  return valuesOf('level').flatMap((level) =>
    valuesOf('duration').map((duration) =>
      ProgramWorkout.make({
        id: `${workout.id}-${level.id}-${duration.id}`,
        programId: workout.programId!,
        workoutId: workout.id!,
        level: Level.read(level.value),
        workoutNumber: workout.workoutNumber!,
        duration: Number(duration.value) * 60,
        adjustmentOptionId: `preset-${duration.id}`,
        adjustmentItemIds: [level.id, duration.id],
      }),
    ),
  );
}

/**
 * The single variation of a workout that can't be adjusted. It has no adjustment items, so
 * adjusted lets it through for any choice. The duration is copied as it is, without the conversion
 * in variationsOf.
 */
const onlyForm = (workout: Workout): ProgramWorkout =>
  ProgramWorkout.make({
    id: `${workout.id}-only`,
    programId: workout.programId!,
    workoutId: workout.id!,
    level: workout.level!,
    workoutNumber: workout.workoutNumber!,
    duration: workout.duration!,
  });

/** Returns the variations that match the adjustment. */
export const adjusted = (
  all: readonly ProgramWorkout[],
  itemIds: readonly string[],
): readonly ProgramWorkout[] => {
  // Passing no items asks for the default adjustment, as composeProgram does. A variation matches
  // when all its own items are wanted; wanted items that it doesn't have are ignored.
  const wanted = completeAdjustment(itemIds);
  return all.filter(({ adjustmentItemIds }) =>
    (adjustmentItemIds ?? []).every((id) => wanted.includes(id)),
  );
};

/**
 * Returns a copy that keeps the workout's id. Only programWorkoutId tells which variation it is.
 */
export const withVariation = (
  workout: Workout,
  { id, level, duration }: ProgramWorkout,
): Workout => ({
  ...workout,
  programWorkoutId: id,
  level,
  duration,
});

/** Returns a program's workout in the variation that the member has chosen. */
export function withAdjustment(
  { programWorkouts }: Pick<Catalogue, 'programWorkouts'>,
  workout: Workout,
  itemIds: readonly string[],
): Workout {
  // Narrowed to this workout first, because the adjustment alone also matches variations of other
  // workouts. If nothing is left, the workout is returned unchanged.
  const forms = programWorkouts.filter(({ workoutId }) => workoutId === workout.id);
  const [form] = adjusted(forms, itemIds);
  return form ? withVariation(workout, form) : workout;
}

interface Composition {
  readonly program: Program;
  readonly workouts: readonly Workout[];
  /** Contains all variations. The program itself only refers to those of the default adjustment. */
  readonly programWorkouts: readonly ProgramWorkout[];
}

function composeProgram(row: Row): Composition {
  // The gap skips the minutes, which only composeDays needs. The default covers rows without extra
  // fields.
  const [name, coach, level, weeks, , days, description, { promotedWith, ...more } = {}] = row;
  // Limits the length of ids for long names. Names must differ within the first 60 characters of
  // their slug, or their programs would share an id.
  const id = slug(name).slice(0, 60);
  const workouts = composeDays(id, row);
  const programWorkouts = workouts.flatMap((workout) =>
    more.isAdjustable ? variationsOf(workout) : [onlyForm(workout)],
  );
  // The first workout decides the goals of the whole program, so reordering a week can change
  // them.
  const goalIds = workouts[0]!.goalIds!;
  const publishedAt = momentAt(-randomFrom(name).between(5, 500), 9);
  const promotion =
    promotedWith === undefined
      ? undefined
      : Promotion.make({
          id: `promotion-${id}`,
          programId: id,
          description: promotedWith,
          publishState: 'published',
          publishedAt,
        });
  // The row's fields come last so that they can replace the false defaults for isAdjustable and
  // mobileFriendly. The cadence has seven booleans, one per day, which are true on training days.
  const program = Program.make({
    id,
    name,
    description,
    workoutsPerWeek: days.length,
    weeks,
    level,
    publishState: 'published',
    publishedAt,
    createdAt: publishedAt,
    coachId: coachNamed(coach).id,
    assetId: `program-${id}`,
    goalIds,
    trainingEffectGoals: trainingEffectOf(goalIds, randomFrom(id)),
    groupIds: [],
    workoutIds: workouts.map((workout) => workout.id!),
    workouts: workouts.map(inBrief),
    programWorkouts: adjusted(programWorkouts, []),
    cadence: Array.from({ length: 7 }, (_, day) => spreadOverWeek(days.length).includes(day)),
    isAdjustable: false,
    mobileFriendly: false,
    promotion,
    ...more,
  });
  return { program, workouts, programWorkouts };
}

export const composePrograms = (): readonly Composition[] => rows.map(composeProgram);
