import type { Duration } from '../kernel/dateTime.ts';
import { bool, integer } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import type { Size } from '../size.ts';
import type { Section } from './section.ts';
import type { TimeFraction } from './timeFraction.ts';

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

/** The state of the native video player. */
export interface WexalPlayerValue {
  readonly duration?: Duration | undefined;
  readonly playbackState: PlaybackState;
  readonly playbackType?: PlaybackType | undefined;
  readonly isPlaying: boolean;
  /** From 0 to 1. */
  readonly volume: number;
  readonly errorCode?: string | undefined;
  readonly error?: string | undefined;
  readonly size?: Size | undefined;
  readonly debugState?: readonly string[] | undefined;
}

export const initialPlayerValue: WexalPlayerValue = {
  playbackState: 'uninitialized',
  isPlaying: false,
  volume: 1,
};

export interface TimelinePlayerValue {
  readonly timelinePosition: TimeFraction;
  readonly active: readonly Section[];
  readonly instant: readonly Section[];
}

/** The sections before and after a step of the timeline. */
export interface SectionsValue {
  readonly previous: readonly Section[];
  readonly current: readonly Section[];
}
