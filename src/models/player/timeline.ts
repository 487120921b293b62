import { list } from '../kernel/collections.ts';
import { bool, dateTime, duration, integer, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const PlaybackState = wireEnum(
  'PlaybackState',
  {
    initialized: 'initialized',
    buffering: 'buffering',
    ready: 'ready',
    completed: 'completed',
    uninitialized: '',
  },
  { fallback: 'uninitialized' },
);
export type PlaybackState = MemberOf<typeof PlaybackState>;

export const PlaybackType = wireEnum('PlaybackType', { abr: 'ABR', pd: 'PD' });
export type PlaybackType = MemberOf<typeof PlaybackType>;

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
export type SectionName = MemberOf<typeof SectionName>;

const playbackEventFields = {
  state: PlaybackState,
  isPlaying: optional(bool),
  playbackType: optional(PlaybackType),
  durationUs: optional(integer),
  width: optional(integer),
  height: optional(integer),
};
export interface PlaybackEvent extends Shape<typeof playbackEventFields> {}
export const PlaybackEvent = record<PlaybackEvent>('PlaybackEvent', playbackEventFields);

const timeFractionFields = {
  numerator: integer,
  denominator: integer,
};
export interface TimeFraction extends Shape<typeof timeFractionFields> {}
export const TimeFraction = record<TimeFraction>('TimeFraction', timeFractionFields);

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

const playerWorkoutSetFields = {
  id: text,
  workoutId: text,
  blockId: optional(text),
  blockStart: bool,
  sortOrder: optional(integer),
  movementId: text,
  prescribedReps: optional(integer),
  prescribedDuration: optional(integer),
  modelId: optional(text),
  repetition: integer,
  repetitionTotal: integer,
  blockNumber: integer,
  burnout: bool,
  spotter: bool,
  eccentric: bool,
  chains: bool,
  flex: bool,
  skipSetup: bool,
  skipDemo: bool,
  finalSet: bool,
  calibration: bool,
  practice: bool,
  progressive: optional(bool),
  warmUp: optional(bool),
  weightPercentage: optional(integer),
  setGroup: optional(integer),
  round: optional(integer),
  description: optional(text),
  originalMovementId: optional(text),
  focus: optional(text),
  movementSide: optional(text),
};
export interface PlayerWorkoutSet extends Shape<typeof playerWorkoutSetFields> {}
export const PlayerWorkoutSet = record<PlayerWorkoutSet>('WorkoutSet', playerWorkoutSetFields);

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

const timelineFullFields = {
  id: text,
  workoutId: optional(text),
  infoVidId: optional(text),
  movementId: optional(text),
  approximateDuration: optional(integer),
  audioTimings: optional(list(Timing)),
  videoTimings: optional(list(Timing)),
  sections: optional(list(Section)),
  mediaIds: optional(list(text)),
  masterPlaylistUrl: optional(text),
};
export interface TimelineFull extends Shape<typeof timelineFullFields> {}
export const TimelineFull = record<TimelineFull>('TimelineFull', timelineFullFields);

const beginSetEventFields = {
  time: dateTime,
  workoutSet: PlayerWorkoutSet,
  side: optional(integer),
};
export interface BeginSetEvent extends Shape<typeof beginSetEventFields> {}
export const BeginSetEvent = record<BeginSetEvent>('BeginSetEvent', beginSetEventFields);

const endSetEventFields = {
  beginTime: dateTime,
  endTime: dateTime,
  workoutSet: PlayerWorkoutSet,
  side: optional(integer),
  restDuration: duration,
};
export interface EndSetEvent extends Shape<typeof endSetEventFields> {}
export const EndSetEvent = record<EndSetEvent>('EndSetEvent', endSetEventFields);

const sectionEventFields = {
  section: Section,
  isStart: bool,
};
export interface SectionEvent extends Shape<typeof sectionEventFields> {}
export const SectionEvent = record<SectionEvent>('SectionEvent', sectionEventFields);

const sectionsValueFields = {
  previous: list(Section),
  current: list(Section),
};
export interface SectionsValue extends Shape<typeof sectionsValueFields> {}
export const SectionsValue = record<SectionsValue>('SectionsValue', sectionsValueFields);

const timelinePlayerValueFields = {
  timelinePosition: TimeFraction,
  active: list(Section),
  instant: list(Section),
};
export interface TimelinePlayerValue extends Shape<typeof timelinePlayerValueFields> {}
export const TimelinePlayerValue = record<TimelinePlayerValue>(
  'TimelinePlayerValue',
  timelinePlayerValueFields,
);

const sizeFields = {
  width: real,
  height: real,
};
export interface Size extends Shape<typeof sizeFields> {}
export const Size = record<Size>('Size', sizeFields);

const wexalPlayerValueFields = {
  duration: optional(duration),
  playbackState: initially(PlaybackState, 'uninitialized'),
  playbackType: optional(PlaybackType),
  isPlaying: initially(bool, false),
  volume: initially(real, 1),
  errorCode: optional(text),
  error: optional(text),
  size: optional(Size),
  debugState: optional(list(text)),
};
export interface WexalPlayerValue extends Shape<typeof wexalPlayerValueFields> {}
export const WexalPlayerValue = record<WexalPlayerValue, 'playbackState' | 'isPlaying' | 'volume'>(
  'WexalPlayerValue',
  wexalPlayerValueFields,
);
