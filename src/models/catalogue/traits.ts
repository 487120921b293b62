import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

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

export const TargetArea = wireEnum(
  'TargetArea',
  {
    full: 'FULL BODY',
    upper: 'UPPER BODY',
    core: 'CORE',
    lower: 'LOWER BODY',
    activeRecovery: 'ACTIVE RECOVERY',
    other: '',
  },
  { fallback: 'other', reads: 'upper' },
);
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

export const PublishState = wireEnum(
  'PublishState',
  { draft: 'draft', published: 'published', archived: 'archived', upcoming: 'upcoming' },
  { reads: 'plain' },
);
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

export const LiveType = wireEnum(
  'LiveType',
  { none: '', live: 'Live', encore: 'Encore', canceled: 'Canceled' },
  { fallback: 'none' },
);
export type LiveType = MemberOf<typeof LiveType>;
