/*
 * Turns compact tables of exercises into full movement records. Each table row goes through
 * onTrainer or onFloor, which add the equipment, and then through movement, which fills in
 * defaults and lets the row's own fields win. The body region isn't in the rows; it is supplied
 * where the tables are joined at the end. Placeholder movements and the rest are added after the
 * tables.
 */
import { Movement, OnMachineInfo } from '#models/catalogue/movement.ts';
import { movementIds } from '#models/catalogue/movementIds.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import type { Accessory, ArmAngle, MuscleGroup, TargetArea } from '#models/catalogue/traits.ts';
import { slug } from '../names.ts';

/**
 * Whatever a row sets here replaces the value that movement would derive. Only timed is no field
 * of a movement: it is taken out there and becomes countReps.
 */
interface More extends Partial<Movement> {
  /** True if the movement is measured by time instead of reps. */
  readonly timed?: boolean;
}
/**
 * A trainer row names exactly one accessory and an arm angle, which end up in onMachineInfo.
 */
type OnTrainer = [string, readonly MuscleGroup[], Accessory, ArmAngle, More?];
/**
 * A floor row has a list of accessories instead, which may be empty. It becomes
 * offMachineAccessories.
 */
type OnFloor = [string, readonly MuscleGroup[], readonly Accessory[], More?];

/**
 * For movements done on one side and then on the other. Both flags are needed because movement
 * defaults to the opposite of each. For timed movements, composeSets reads isTwoSided and
 * prescribes 20 instead of 40.
 */
const oneSided = { isTwoSided: true, isBilateral: false };

/**
 * Rows with an id from movementIds keep it when they are renamed. All other rows get their id, and
 * with it their image asset id, from the name, so a new name means a new id.
 */
const upperOnTrainer: readonly OnTrainer[] = [
  ['Bench Press', ['chest', 'triceps', 'shoulders'], 'bar', 'low', { id: movementIds.benchPress }],
  [
    'Incline Chest Press',
    ['chest', 'shoulders', 'triceps'],
    'handles',
    'low',
    { id: movementIds.inclineChestPress },
  ],
  ['Standing Chest Press', ['chest', 'triceps'], 'handles', 'middle'],
  ['Chest Fly', ['chest'], 'handles', 'middle'],
  ['Low to High Fly', ['chest', 'shoulders'], 'handles', 'low'],
  ['Bent Over Row', ['back', 'biceps'], 'bar', 'low', { id: movementIds.bentOverRow }],
  [
    'Single Arm Row',
    ['back', 'biceps'],
    'handles',
    'middle',
    { ...oneSided, id: movementIds.singleArmRow },
  ],
  ['Seated Lat Pulldown', ['back', 'biceps'], 'bar', 'high'],
  ['Neutral Grip Lat Pulldown', ['back', 'biceps'], 'handles', 'high'],
  ['Straight Arm Pulldown', ['back', 'triceps'], 'bar', 'high'],
  ['Face Pull', ['shoulders', 'back'], 'rope', 'high'],
  ['Reverse Fly', ['shoulders', 'back'], 'handles', 'middle'],
  [
    'Standing Overhead Press',
    ['shoulders', 'triceps'],
    'bar',
    'low',
    { id: movementIds.standingOverheadPress },
  ],
  [
    'Half Kneeling Single Arm Overhead Press',
    ['shoulders', 'triceps', 'obliques'],
    'handles',
    'low',
    oneSided,
  ],
  ['Lateral Raise', ['shoulders'], 'handles', 'low', oneSided],
  ['Front Raise', ['shoulders'], 'bar', 'low'],
  ['Upright Row', ['shoulders', 'back'], 'bar', 'low'],
  ['Barbell Biceps Curl', ['biceps', 'forearms'], 'bar', 'low'],
  ['Hammer Curl', ['biceps', 'forearms'], 'rope', 'low'],
  ['Alternating Biceps Curl', ['biceps'], 'handles', 'low', { isAlternating: true }],
  ['Triceps Pushdown', ['triceps'], 'rope', 'high'],
  ['Overhead Triceps Extension', ['triceps'], 'rope', 'low'],
  ['Skull Crusher', ['triceps'], 'bar', 'low'],
  ['Barbell Shrug', ['back', 'forearms'], 'bar', 'low'],
];

/**
 * Besides the accessory in the third place, a row can ask for equipment next to the trainer with
 * offMachineAccessories, as the bench for the hip thrust. The accessory 'kestrune' also switches
 * the row to spring resistance in onTrainer.
 */
const lowerOnTrainer: readonly OnTrainer[] = [
  [
    'Neutral Grip Deadlift',
    ['hamstrings', 'glutes', 'back'],
    'handles',
    'low',
    { id: movementIds.neutralGripDeadlift },
  ],
  ['Barbell Deadlift', ['hamstrings', 'glutes', 'back'], 'bar', 'low'],
  [
    'Romanian Deadlift',
    ['hamstrings', 'glutes'],
    'bar',
    'low',
    { id: movementIds.romanianDeadlift },
  ],
  ['Single Leg Romanian Deadlift', ['hamstrings', 'glutes'], 'handles', 'low', oneSided],
  ['Goblet Squat', ['quads', 'glutes'], 'rope', 'low', { id: movementIds.gobletSquat }],
  ['Front Squat', ['quads', 'glutes', 'abs'], 'bar', 'low', { id: movementIds.frontSquat }],
  ['Racked Reverse Lunge', ['quads', 'glutes'], 'bar', 'low', oneSided],
  ['Lateral Lunge', ['quads', 'glutes'], 'handles', 'low', { isAlternating: true }],
  [
    'Bulgarian Split Squat',
    ['quads', 'glutes'],
    'handles',
    'low',
    { ...oneSided, offMachineAccessories: ['bench'] },
  ],
  [
    'Barbell Hip Thrust',
    ['glutes', 'hamstrings'],
    'bar',
    'low',
    { offMachineAccessories: ['bench'] },
  ],
  ['Pull Through', ['glutes', 'hamstrings'], 'rope', 'low'],
  ['Standing Calf Raise', ['calves'], 'bar', 'low'],
  ['Standing Hip Abduction', ['glutes'], 'ankleStraps', 'low', oneSided],
  ['Glute Kickback', ['glutes', 'hamstrings'], 'ankleStraps', 'low', oneSided],
  ['Standing Leg Curl', ['hamstrings'], 'ankleStraps', 'low', oneSided],
  ['Footwork on Toes', ['quads', 'calves'], 'kestrune', 'low'],
  ['Feet in Straps, Hamstring Pull', ['hamstrings', 'abs'], 'kestrune', 'low'],
];

/**
 * When a row needs both oneSided and an id, it spreads the shared object into a new one, so the
 * constant itself stays unchanged for the other rows.
 */
const coreOnTrainer: readonly OnTrainer[] = [
  [
    'Rotational Chop',
    ['obliques', 'abs'],
    'handles',
    'high',
    { ...oneSided, id: movementIds.rotationalChop },
  ],
  [
    'Rotational Lift',
    ['obliques', 'shoulders'],
    'handles',
    'low',
    { ...oneSided, id: movementIds.rotationalLift },
  ],
  ['Pallof Press', ['obliques', 'abs'], 'handles', 'middle', oneSided],
  ['Kneeling Crunch', ['abs'], 'rope', 'high'],
  ['Standing Side Bend', ['obliques'], 'handles', 'low', oneSided],
  ['Resisted Dead Bug', ['abs'], 'bar', 'low', { isAlternating: true }],
];

/**
 * Rows without timed are counted: composeSets prescribes 12, 10 and 8 reps over the three rounds.
 * Timed rows get a duration instead.
 */
const upperOnFloor: readonly OnFloor[] = [
  ['Push Up', ['chest', 'triceps', 'abs'], ['mat']],
  ['Pike Push Up', ['shoulders', 'triceps'], ['mat']],
  ['Bench Dip', ['triceps', 'chest'], ['bench']],
  ['Superman Pull', ['back', 'glutes'], ['mat']],
  ['Jab, Cross, Hook', ['shoulders', 'obliques'], [], { timed: true }],
];

const lowerOnFloor: readonly OnFloor[] = [
  ['Body Weight Squat', ['quads', 'glutes'], [], { id: movementIds.bodyWeightSquat }],
  ['Split Squat', ['quads', 'glutes'], [], { ...oneSided, id: movementIds.splitSquat }],
  ['Glute Bridge', ['glutes', 'hamstrings'], ['mat']],
  ['Skater Hop', ['glutes', 'quads'], [], { timed: true, isAlternating: true }],
  ['Wall Sit', ['quads'], [], { timed: true }],
  ['Jump Squat', ['quads', 'calves'], [], { timed: true }],
];

/**
 * Flags combine. Side Plank is timed and two-sided, so its sets get a prescribed duration of 20,
 * while Forearm Plank gets 40.
 */
const coreOnFloor: readonly OnFloor[] = [
  ['Forearm Plank', ['abs', 'obliques'], ['mat'], { timed: true, id: movementIds.forearmPlank }],
  ['Side Plank', ['obliques'], ['mat'], { ...oneSided, timed: true }],
  ['Bicycle Crunch', ['abs', 'obliques'], ['mat'], { isAlternating: true }],
  ['Dead Bug', ['abs'], ['mat'], { isAlternating: true }],
  ['Hollow Hold', ['abs'], ['mat'], { timed: true }],
  ['Bird Dog', ['abs', 'back'], ['mat'], { isAlternating: true }],
  ['Mountain Climber', ['abs', 'shoulders'], ['mat'], { timed: true }],
  ['V Up', ['abs'], ['mat']],
];

const wholeBodyOnFloor: readonly OnFloor[] = [
  ['Burpee', ['chest', 'quads', 'abs'], ['mat']],
  ['Bear Crawl', ['shoulders', 'abs', 'quads'], ['mat'], { timed: true }],
  ['High Knees', ['quads', 'calves', 'abs'], [], { timed: true }],
  ['Squat to Overhead Reach', ['quads', 'shoulders'], [], { timed: true }],
];

/**
 * Every row is timed, so no recovery movement counts reps. The long stretch sets its own shortName
 * because the derived one would only drop certain first words. Box Breathing lists no muscles, a
 * case that describe handles.
 */
const recovery: readonly OnFloor[] = [
  ['Cat Cow', ['back', 'abs'], ['mat'], { timed: true }],
  [
    "World's Greatest Stretch With Thoracic Rotation and Hamstring Rock Back",
    ['hamstrings', 'back', 'obliques'],
    ['mat'],
    { ...oneSided, timed: true, shortName: 'Greatest Stretch' },
  ],
  ['Pigeon Pose', ['glutes'], ['mat'], { ...oneSided, timed: true }],
  ['Downward Facing Dog', ['hamstrings', 'calves', 'shoulders'], ['mat'], { timed: true }],
  ["Child's Pose", ['back'], ['mat'], { timed: true }],
  ['Foam Roll, Upper Back', ['back'], ['roller'], { timed: true }],
  ['Foam Roll, Calves', ['calves'], ['roller'], { ...oneSided, timed: true }],
  ['Ninety Ninety Hip Switch', ['glutes'], ['mat'], { timed: true, isAlternating: true }],
  ['Box Breathing', [], [], { timed: true }],
];

function describe(name: string, muscles: readonly MuscleGroup[]): Partial<Movement> {
  // All muscles are joined with the same word, as in "chest and triceps and shoulders". An empty
  // list would leave a gap in the sentence, so it gets a text of its own.
  const trained = muscles.length > 0 ? muscles.join(' and ') : 'nervous system';
  return {
    descriptionWhy: `${name} trains your ${trained} through a full range, and carries over to everyday lifting.`,
    descriptionHow:
      'Set your feet before you load. Breathe in on the way down and out on the way up. Stop the set when the last repetition no longer looks like the first.',
  };
}

/**
 * Creates a movement from its name and lets more override the result. The spread of more has to
 * stay last, after describe: generic relies on it to replace both descriptions with undefined, and
 * onTrainer to set onMachine.
 */
function movement(
  name: string,
  bodyRegion: TargetArea,
  muscleGroups: readonly MuscleGroup[],
  { timed = false, ...more }: More,
): Movement {
  // Resolved before the record is made, so that the image asset id follows an id given by the row
  // and not the name.
  const id = more.id ?? slug(name);
  // Several fields are read from the name. 'Half Kneeling Single Arm Overhead Press' gets the
  // short name 'Single Arm Overhead Press', the family 'Press' and the support 'Half Kneeling'. At
  // most one leading word group is removed, and only from the start. The last word decides the
  // family, so Hammer Curl and Barbell Biceps Curl share one.
  return Movement.make({
    id,
    name,
    shortName: name.replace(/^(Standing|Barbell|Half Kneeling) /, ''),
    onMachine: false,
    countReps: !timed,
    bodyRegion,
    muscleGroups,
    imageAssetId: `movement-${id}`,
    isAlternating: false,
    isTwoSided: false,
    isBilateral: true,
    family: slug(name.split(' ').at(-1)!),
    familyDisplay: name.split(' ').at(-1),
    baseOfSupport: name.startsWith('Half Kneeling') ? 'Half Kneeling' : 'Standing',
    ...describe(name, muscleGroups),
    ...more,
  });
}

/**
 * Takes the region first and returns a function for map. The resistance type matters beyond
 * display: chooseLoads gives 'spring' movements a resistance level from 2 to 6 instead of a weight
 * mode.
 */
const onTrainer =
  (region: TargetArea) =>
  ([name, muscles, accessory, armAngle, more = {}]: OnTrainer): Movement =>
    movement(name, region, muscles, {
      onMachine: true,
      onMachineInfo: OnMachineInfo.make({
        accessory,
        armAngle,
        resistanceType: accessory === 'kestrune' ? 'spring' : 'standard',
      }),
      ...more,
    });

/**
 * Leaves onMachine at its default of false and sets no onMachineInfo, so chooseLoads adds no
 * weight modes to these movements.
 */
const onFloor =
  (region: TargetArea) =>
  ([name, muscles, offMachineAccessories, more = {}]: OnFloor): Movement =>
    movement(name, region, muscles, { offMachineAccessories, ...more });

/** Represents a rest in a workout. */
const rest = Movement.make({
  id: restMovementId,
  name: 'Rest',
  onMachine: false,
  countReps: false,
  hiddenInMovePicker: true,
});

/**
 * Refers to the first variation of generic('Movement With Handles'), whose id is the slug of that
 * name. Change the name and this value together.
 */
export const MOVEMENT_WITH_HANDLES = 'movement-with-handles';

/**
 * Creates a movement for exercises that aren't in the catalogue. Its variations for both arms have
 * the same name, and only the first one is listed.
 */
const generic = (name: string, accessory: Accessory): readonly Movement[] =>
  [
    { id: slug(name) },
    {
      id: `${slug(name)}-alternating`,
      isBilateral: false,
      isAlternating: true,
      hiddenInMovePicker: true,
    },
    {
      id: `${slug(name)}-one-sided`,
      isBilateral: false,
      isTwoSided: true,
      hiddenInMovePicker: true,
    },
  ].map((way) =>
    movement(name, 'other', [], {
      onMachine: true,
      onMachineInfo: OnMachineInfo.make({ accessory, resistanceType: 'standard' }),
      isGeneric: true,
      descriptionWhy: undefined,
      descriptionHow: undefined,
      ...way,
    }),
  );

/**
 * The argument of onTrainer and onFloor is the body region of the whole table, so moving a row to
 * another table changes its region. The generic movement with handles contributes all three
 * variations, but slice keeps only the first one for the bar.
 */
export const movements: readonly Movement[] = [
  ...upperOnTrainer.map(onTrainer('upper')),
  ...lowerOnTrainer.map(onTrainer('lower')),
  ...coreOnTrainer.map(onTrainer('core')),
  ...upperOnFloor.map(onFloor('upper')),
  ...lowerOnFloor.map(onFloor('lower')),
  ...coreOnFloor.map(onFloor('core')),
  ...wholeBodyOnFloor.map(onFloor('full')),
  ...recovery.map(onFloor('activeRecovery')),
  ...generic('Movement With Handles', 'handles'),
  ...generic('Movement With the Bar', 'bar').slice(0, 1),
  rest,
];
