import type { SetRepOnTimeline } from '#models/activity/formFeedback.ts';
import type { CoachingCue } from '../coachingCues.ts';
import { CUE_MS, isValidRep } from '../coachingCues.ts';

// What a film of a set does as it plays. All times are milliseconds of the film.

/** The repetitions without gaps: the first begins with the film, and the last ends with it. */
export function joinReps(
  reps: readonly SetRepOnTimeline[],
  filmMs: number,
): readonly SetRepOnTimeline[] {
  const valid = reps.filter(isValidRep);
  return valid.map((rep, at) => ({
    ...rep,
    presentationStartTimeMs: valid[at - 1]?.presentationEndTimeMs ?? 0,
    presentationEndTimeMs: at === valid.length - 1 ? filmMs : rep.presentationEndTimeMs,
  }));
}

export interface ClipState {
  /** Nothing in a film that doesn't tell its repetitions apart. */
  readonly repNumber: number | undefined;
  readonly cue: CoachingCue | undefined;
  /** Whether the present repetition begins again when it ends. */
  readonly isLooping: boolean;
  /** The cue for which the film has stood still since it last began. */
  readonly heldFor: CoachingCue | undefined;
}

export const atStart: ClipState = {
  repNumber: undefined,
  cue: undefined,
  isLooping: false,
  heldFor: undefined,
};

interface Frame {
  readonly positionMs: number;
  readonly isPlaying: boolean;
}

interface ClipContent {
  readonly reps: readonly SetRepOnTimeline[];
  readonly cues: readonly CoachingCue[];
}

/** A frame that a moment of the film may be late, since some are dropped. */
const LATE_MS = 100;
const NEAR_MS = 500;

const repAt = (reps: readonly SetRepOnTimeline[], positionMs: number) =>
  reps.find(
    (rep) => rep.presentationStartTimeMs <= positionMs && positionMs <= rep.presentationEndTimeMs,
  );

/** Of the cues whose time it is, the first. */
const cueAt = ({ reps, cues }: ClipContent, repNumber: number | undefined, positionMs: number) =>
  cues.find((cue) =>
    reps.length > 0
      ? cue.repNumber === repNumber
      : cue.showAtMs <= positionMs && positionMs <= cue.showAtMs + CUE_MS,
  );

interface Outcome {
  readonly state: ClipState;
  /** Where the film has to go instead. */
  readonly seekToMs?: number;
  /** Whether it stands still there for a while. */
  readonly holds?: boolean;
}

/** What follows when a frame is shown. */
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
  const heldFor = isBefore || state.heldFor !== cue ? undefined : cue;
  const isReached =
    !isBefore && positionMs >= keyFrameMs && positionMs <= keyFrameMs + LATE_MS && !heldFor;
  if (isPlaying && isReached)
    return {
      state: { ...state, repNumber, cue, heldFor: cue },
      seekToMs: keyFrameMs,
      holds: true,
    };
  const isSame = state.repNumber === repNumber && state.cue === cue && state.heldFor === heldFor;
  return { state: isSame ? state : { ...state, repNumber, cue, heldFor } };
}
