/*
 * Defines the small vocabularies that catalogue records share, such as levels, target areas and
 * training types. Each enum maps member names, which the program compares, to the strings in JSON.
 * Where a fallback is declared, a string outside the table reads as that member, and the original
 * string is lost. TargetArea wraps its enum to ignore case, which the other enums here don't do.
 */
import { textIn } from '../kernel/json.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * An unknown accessory reads as 'none', so a list of accessories can contain 'none' beside real
 * ones. Expect that member when showing or counting them.
 */
export const Accessory = wireEnum(
  'Accessory',
  {
    none: '',
    mat: 'Mat',
    bench: 'Bench',
    handles: 'Handles',
    bar: 'StraightBar',
    rope: 'Rope',
    roller: 'Roller',
    ankleStraps: 'AnkleStraps',
    kestrune: 'Kestrune',
  },
  { fallback: 'none' },
);
export type Accessory = MemberOf<typeof Accessory>;

export const ArmAngle = wireEnum(
  'ArmAngle',
  { none: '', low: 'Low', middle: 'Middle', high: 'High' },
  { fallback: 'none' },
);
export type ArmAngle = MemberOf<typeof ArmAngle>;

/**
 * 'all' is a level in its own right, while 'none' stands for an empty or unknown one. The string
 * for 'custom' is in lower case, unlike its neighbours.
 */
export const Level = wireEnum(
  'Level',
  {
    beginner: 'BEGINNER',
    intermediate: 'INTERMEDIATE',
    advanced: 'ADVANCED',
    all: 'ALL',
    custom: 'custom',
    none: '',
  },
  { fallback: 'none' },
);
export type Level = MemberOf<typeof Level>;

/**
 * Strings in this table must be in upper case. The exported TargetArea converts its input before
 * looking here, so an entry such as 'Core' could never match.
 */
const targetArea = wireEnum(
  'TargetArea',
  {
    full: 'FULL BODY',
    upper: 'UPPER BODY',
    core: 'CORE',
    lower: 'LOWER BODY',
    activeRecovery: 'ACTIVE RECOVERY',
    other: '',
  },
  { fallback: 'other' },
);
/** Ignores case when reading, because the server mixes upper and lower case. */
export const TargetArea: typeof targetArea = {
  ...targetArea,
  // 'Upper Body' becomes 'UPPER BODY' and then 'upper'. The ?. passes undefined on if textIn finds
  // no text, instead of failing on toUpperCase. This line must stay below the spread, or the
  // copied read would replace it.
  read: (json) => targetArea.read(textIn(json)?.toUpperCase()),
};
export type TargetArea = MemberOf<typeof TargetArea>;

export const MuscleGroup = wireEnum(
  'MuscleGroup',
  {
    back: 'Back',
    biceps: 'Biceps',
    chest: 'Chest',
    shoulders: 'Shoulders',
    triceps: 'Triceps',
    obliques: 'Obliques',
    abs: 'Abs',
    glutes: 'Glutes',
    hamstrings: 'Hamstrings',
    quads: 'Quads',
    calves: 'Calves',
    forearms: 'Forearms',
    other: '',
  },
  { fallback: 'other' },
);
export type MuscleGroup = MemberOf<typeof MuscleGroup>;

export const PublishState = wireEnum('PublishState', {
  draft: 'draft',
  published: 'published',
  archived: 'archived',
  upcoming: 'upcoming',
});
export type PublishState = MemberOf<typeof PublishState>;

export const CreatedSource = wireEnum(
  'CreatedSource',
  {
    workoutBuilder: 'WorkoutBuilder',
    freeLift: 'FreeLift',
    dailyLift: 'DailyLift',
    workoutGenerator: 'WorkoutGenerator',
    wexalWorkout: 'WexalWorkout',
    activityFeed: 'ActivityFeed',
    sharedWorkout: 'SharedWorkout',
    other: '',
  },
  { fallback: 'other' },
);
export type CreatedSource = MemberOf<typeof CreatedSource>;

export const StrengthScoreType = wireEnum(
  'StrengthScoreType',
  {
    upperBody: 'Upper Body',
    core: 'Core',
    lowerBody: 'Lower Body',
    overall: 'Overall',
    other: 'other',
  },
  { fallback: 'other' },
);
export type StrengthScoreType = MemberOf<typeof StrengthScoreType>;

export const CallToActionType = wireEnum(
  'CallToActionType',
  { joinProgram: 'JOIN_PROGRAM', joinAnotherProgram: 'JOIN_ANOTHER_PROGRAM', other: '' },
  { fallback: 'other' },
);
export type CallToActionType = MemberOf<typeof CallToActionType>;

/**
 * 'none' covers an empty or unknown type, while a ContentTile without the field has undefined
 * instead, so handle both.
 */
export const LiveType = wireEnum(
  'LiveType',
  { none: '', live: 'Live', encore: 'Encore', canceled: 'Canceled' },
  { fallback: 'none' },
);
export type LiveType = MemberOf<typeof LiveType>;

/**
 * Records keep these ids as plain text, and trainingTypes in workoutValues.ts reads them through
 * this enum. An id that isn't listed becomes 'other' only at that point.
 */
export const TrainingTypeId = wireEnum(
  'TrainingTypeId',
  {
    barre: '5de27a52-ad12-4694-8fa6-6ef612926dec',
    bootcamp: 'b498d78f-8131-4f0f-8e8f-b2783ac0503f',
    boxing: '9927558f-2030-422d-a01d-2d348972a7ee',
    cardio: '804d71cc-cfb5-4d18-8259-60c1d77f2648',
    cardioDance: 'd8a31e3e-6471-4d8d-a126-90708297d58d',
    familyFitness: '633467f9-1b77-44c8-861d-3760edf77b08',
    golf: '1d79f957-4ec7-42f8-aa71-160a01a8c303',
    highIntensity: 'fdd7af38-b821-41a2-8008-d4f5c31615df',
    kickboxing: '1ad608a5-f703-4aa9-875d-3431c5619fef',
    meditation: '9aa2e487-986d-483c-82b4-28edfee12d3e',
    mobility: '0e7165ff-3a54-48bc-b6d4-d6c77a78261f',
    pilates: '9411d2b6-8a46-428c-ba27-5140b7dacfab',
    preAndPostnatal: 'c565a049-59b6-4028-9a9e-fb82385035b7',
    recovery: 'b454b40d-c503-4d7d-8d55-d58a50a4c2ae',
    sportPerformance: 'f911ab9a-976c-4496-a67b-6cee48097130',
    strength: 'db2ad36f-7021-4544-9f20-96bab2531597',
    theragun: '6f580ec6-b5a3-4246-841c-b2f66989edc7',
    warmUp: '5c2aab86-6748-4bf0-a1a3-f15d78fb7316',
    yoga: '44620722-1c4d-49a1-998e-4b6ace358246',
    other: '',
  },
  { fallback: 'other' },
);
export type TrainingTypeId = MemberOf<typeof TrainingTypeId>;
