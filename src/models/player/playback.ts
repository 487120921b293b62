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

/** Why a film stands still: the phone has no connection, no server gives more of it, or it can't be shown. */
export type PlaybackFailure = 'noConnection' | 'unreachable' | 'broken';

/** `loading` goes on as soon as there is more of the film. */
export type Pace = 'playing' | 'loading' | 'paused';

/** The state of a film. */
export interface WexalPlayerValue {
  readonly duration?: Duration | undefined;
  readonly playbackState: PlaybackState;
  readonly pace: Pace;
  /** From 0 to 1. */
  readonly volume: number;
  readonly errorCode?: PlaybackFailure | undefined;
  /** What a developer should hear of it. */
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
