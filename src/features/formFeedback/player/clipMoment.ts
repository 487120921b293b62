import type { SetRepOnTimeline } from '#models/activity/formFeedback.ts';
import type { CoachingCue } from '../coachingCues.ts';
import { CUE_MS, isValidRep } from '../coachingCues.ts';

// Calculates the state of a clip while it plays. All times are in milliseconds from the start of
// the video.

/** Returns the reps without gaps: the first begins with the video, and the last ends with it. */
export function joinReps(
  reps: readonly SetRepOnTimeline[],
  videoMs: number,
): readonly SetRepOnTimeline[] {
  const valid = reps.filter(isValidRep);
  return valid.map((rep, index) => ({
    ...rep,
    presentationStartTimeMs: valid[index - 1]?.presentationEndTimeMs ?? 0,
    presentationEndTimeMs: index === valid.length - 1 ? videoMs : rep.presentationEndTimeMs,
  }));
}

export interface ClipState {
  /** Undefined if the video isn't divided into reps. */
  readonly repNumber: number | undefined;
  readonly cue: CoachingCue | undefined;
  /** True if the current rep is repeated. */
  readonly isLooping: boolean;
  /** The cue for which the video has already paused. */
  readonly pausedFor: CoachingCue | undefined;
}

export const initialClipState: ClipState = {
  repNumber: undefined,
  cue: undefined,
  isLooping: false,
  pausedFor: undefined,
};

interface Frame {
  readonly positionMs: number;
  readonly isPlaying: boolean;
}

interface ClipContent {
  readonly reps: readonly SetRepOnTimeline[];
  readonly cues: readonly CoachingCue[];
}

/** Maximum delay of a frame in milliseconds, because some frames are dropped. */
const LATE_MS = 100;
const NEAR_MS = 500;

const repAt = (reps: readonly SetRepOnTimeline[], positionMs: number) =>
  reps.find(
    (rep) => rep.presentationStartTimeMs <= positionMs && positionMs <= rep.presentationEndTimeMs,
  );

/** Returns the first cue for the current position. */
const cueAt = ({ reps, cues }: ClipContent, repNumber: number | undefined, positionMs: number) =>
  cues.find((cue) =>
    reps.length > 0
      ? cue.repNumber === repNumber
      : cue.showAtMs <= positionMs && positionMs <= cue.showAtMs + CUE_MS,
  );

interface Outcome {
  readonly state: ClipState;
  /** The position to which the video must jump, in milliseconds. */
  readonly seekToMs?: number;
  /** True if the video must pause at this position. */
  readonly holds?: boolean;
}

/** Calculates the new state when a frame is shown. */
export function showFrame(state: ClipState, content: ClipContent, frame: Frame): Outcome {
  const { positionMs, isPlaying } = frame;
  const rep = repAt(content.reps, positionMs);
  if (state.isLooping && state.repNumber !== undefined && rep && rep.number !== state.repNumber) {
    const looped = content.reps.find(({ number }) => number === state.repNumber)!;
    return { state, seekToMs: looped.presentationStartTimeMs + 32 };
  }
  const repNumber = rep?.number ?? state.repNumber;
  const cue = cueAt(content, repNumber, positionMs);
  const keyFrameMs = cue?.overlay?.keyFrameMs;
  const isBefore = keyFrameMs === undefined || positionMs < keyFrameMs - NEAR_MS;
  const pausedFor = isBefore || state.pausedFor !== cue ? undefined : cue;
  const isReached =
    !isBefore && positionMs >= keyFrameMs && positionMs <= keyFrameMs + LATE_MS && !pausedFor;
  if (isPlaying && isReached)
    return {
      state: { ...state, repNumber, cue, pausedFor: cue },
      seekToMs: keyFrameMs,
      holds: true,
    };
  const isSame =
    state.repNumber === repNumber && state.cue === cue && state.pausedFor === pausedFor;
  return { state: isSame ? state : { ...state, repNumber, cue, pausedFor } };
}
