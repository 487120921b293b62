import type { SetRepOnTimeline, SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { FormCueKind, KeypointOverlay, OverlayRequest } from './keypoints/overlay.ts';
import type { ShownFeedback } from './triggeredFeedback.ts';

/**
 * A tip to improve the form, with the part of the video that shows the mistake. Times are in
 * milliseconds from the start of the video.
 */
export interface CoachingCue {
  readonly text: string;
  readonly repNumber: number;
  readonly startMs: number;
  readonly endMs: number;
  /** The cue appears before the mistake, so that the member can read it in time. */
  readonly showAtMs: number;
  readonly overlay: KeypointOverlay | undefined;
}

export const CUE_MS = 3_000;
const LEAD_MS = CUE_MS / 2;

export const isValidRep = (rep: SetRepOnTimeline): boolean =>
  rep.presentationStartTimeMs >= 1 || rep.presentationEndTimeMs >= 1;

/** Returns undefined if the position in the video is unknown. */
export function cueOf(
  { feedback: text, repNumber, timeInMs, triggeredAt }: ShownFeedback,
  { reps, videoRecordingStartTimeMs }: SetWithFeedbackMetadata,
  view: 'front' | 'side',
): Omit<CoachingCue, 'overlay'> | undefined {
  const shown = reps.filter(isValidRep);
  const begin = timeInMs === undefined ? undefined : timeInMs - LEAD_MS;
  if (shown.length === 0) {
    const startMs =
      begin ?? (triggeredAt && toDate(triggeredAt).getTime() - videoRecordingStartTimeMs);
    if (startMs === undefined) return undefined;
    const showAtMs = begin ?? startMs - LEAD_MS;
    const number = view === 'front' ? 1 : repNumber;
    return { text, repNumber: number, startMs, endMs: startMs + CUE_MS, showAtMs };
  }
  const rep = shown.find(({ number }) => number === repNumber);
  if (!rep) return undefined;
  const { presentationStartTimeMs: startMs, presentationEndTimeMs: endMs } = rep;
  return { text, repNumber, startMs, endMs, showAtMs: begin ?? startMs };
}

const kinds: Readonly<Record<string, FormCueKind>> = {
  knee_valgus_tmc: 'knees',
  shoulder_shrug_tmc: 'shoulders',
  spine_lateral_bend_tmc: 'spine',
};

/** Returns the data for the overlay of a cue. Most categories have none. */
export function overlayRequest(
  { feedbackCategory, timeInMs: cueMs, side }: ShownFeedback,
  { startMs, endMs }: Pick<CoachingCue, 'startMs' | 'endMs'>,
  { isTwoSided, isAlternating }: Movement,
): OverlayRequest | undefined {
  const kind = kinds[feedbackCategory];
  const hasSides = Boolean(isTwoSided || isAlternating);
  return kind && { kind, cueMs, side, isTwoSided: hasSides, startMs, endMs };
}
