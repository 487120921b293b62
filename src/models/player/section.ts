/*
 * Defines the sections of a workout's timeline, with types and codecs that come from the same
 * field tables. A section spans two exact time fractions and can carry texts, a number, an audio
 * timing and a whole `PlayerWorkoutSet`. `compareSections` and `compareSectionEvents` order the
 * sections by time first, and fall back on the name and then the id.
 */
import { integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { PlayerWorkoutSet } from './playerWorkoutSet.ts';
import { TimeFraction } from './timeFraction.ts';

/**
 * The purpose of a timeline section. The order of the names matters: it sorts sections with the
 * same start and end.
 */
export const SectionName = wireEnum(
  'SectionName',
  {
    sortFirst: 'SortFirst',
    workoutSet: 'WorkoutSet',
    side: 'Side',
    movementDemo: 'MovementDemo',
    nextButton: 'NextButton',
    prevButton: 'PrevButton',
    sectionTitle: 'SectionTitle',
    setInBlock: 'SetInBlock',
    prescribedDuration: 'PrescribedDuration',
    durationGoal: 'DurationGoal',
    circularCountdown: 'VisualCountdown',
    durationCountdown: 'DurationCountdown',
    countdownSound: 'CountdownSound',
    startSound: 'StartSound',
    repGoal: 'RepGoal',
    repsWithoutGoalCounter: 'RepsWithoutGoalCounter',
    timer: 'Timer',
    demoTimeline: 'DemoTimeline',
    demoReturn: 'DemoReturn',
    unknown: 'Unknown',
    progressBlock: 'ProgressBlock',
    workoutInfo: 'WorkoutInfo',
    rest: 'Rest',
    sortLast: 'SortLast',
  },
  { fallback: 'unknown' },
);
/**
 * An unlisted string is read as `unknown` and written back as 'Unknown', so a round trip doesn't
 * preserve it.
 */
export type SectionName = MemberOf<typeof SectionName>;

const timingFields = {
  id: text,
  mediaId: text,
  start: TimeFraction,
  end: TimeFraction,
  insertion: TimeFraction,
  subtitle: optional(text),
};
export interface Timing extends Shape<typeof timingFields> {}
export const Timing = record<Timing>('Timing', timingFields);

/**
 * A tolerant read drops an invalid `audioTiming` or `workoutSet` and keeps the section, but an
 * invalid `start` or `end` makes the whole section fail.
 */
const sectionFields = {
  id: text,
  name: SectionName,
  start: TimeFraction,
  end: TimeFraction,
  title: optional(text),
  subtitle: optional(text),
  intValue: optional(integer),
  audioTiming: optional(Timing),
  workoutSetId: optional(text),
  workoutSet: optional(PlayerWorkoutSet),
};
export interface Section extends Shape<typeof sectionFields> {}
export const Section = record<Section>('Section', sectionFields);
