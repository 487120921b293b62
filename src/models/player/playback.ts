import { bool, integer } from '../kernel/codecs.ts';
import type { Duration } from '../kernel/dateTime.ts';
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

/**
 * The reason why a video has stopped: the phone is offline, no server can be reached, or the video
 * can't be played.
 */
export type PlaybackFailure = 'noConnection' | 'unreachable' | 'broken';

/** `loading` changes to `playing` by itself when more of the video has loaded. */
export type Pace = 'playing' | 'loading' | 'paused';

/** The state of a video. */
export interface WexalPlayerValue {
  readonly duration?: Duration | undefined;
  readonly playbackState: PlaybackState;
  readonly pace: Pace;
  /** Volume from 0 to 1. */
  readonly volume: number;
  readonly errorCode?: PlaybackFailure | undefined;
  /** The error with its details, for logs. */
  readonly error?: unknown;
  readonly size?: Size | undefined;
}

export const initialPlayerValue: WexalPlayerValue = {
  playbackState: 'uninitialized',
  pace: 'paused',
  volume: 1,
};

export interface TimelinePlayerValue {
  readonly timelinePosition: TimeFraction;
  readonly active: readonly Section[];
  readonly instant: readonly Section[];
}
