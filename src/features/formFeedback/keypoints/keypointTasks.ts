import type { KeypointFrame } from './frames.ts';
import { readKeypointCsvLine } from './frames.ts';
import { linesOf } from './linesOf.ts';
import type { KeypointOverlay, OverlayWish } from './overlay.ts';
import { buildKeypointOverlay, selectFramesInWindow } from './overlay.ts';

interface OverlayTask {
  readonly file: Blob;
  /** Start of the video in milliseconds, on the same clock as the frames. */
  readonly recordingStartMs: number;
  readonly wishes: readonly OverlayWish[];
}

/**
 * Returns the start of the video. If it is too far from the first frame, the clocks differ, and the
 * time of the first frame is used.
 */
function videoStartOf(recordingStartMs: number, firstFrame: number): number {
  const difference = recordingStartMs - firstFrame;
  return difference < 0 || difference > 500 ? firstFrame : recordingStartMs;
}

/**
 * Returns an overlay for each request, or undefined if it isn't possible. Only parses the frames
 * that the overlays need.
 */
async function buildOverlays({
  file,
  recordingStartMs,
  wishes,
}: OverlayTask): Promise<readonly (KeypointOverlay | undefined)[]> {
  const end = Math.max(...wishes.map(({ endMs }) => endMs));
  const frames: KeypointFrame[] = [];
  let readLine: ReturnType<typeof readKeypointCsvLine> | undefined;
  let videoStart: number | undefined;
  for await (const line of linesOf(file)) {
    if (!readLine) {
      readLine = readKeypointCsvLine(line);
      continue;
    }
    const timestamp = Number.parseFloat(line);
    const start = (videoStart ??= videoStartOf(recordingStartMs, timestamp));
    const offset = timestamp - start;
    if (offset > end) break;
    const isUnseen = wishes.every(({ startMs, endMs }) => offset < startMs || offset > endMs);
    if (!isUnseen) frames.push(readLine(line));
  }
  const start = videoStart ?? 0;
  return wishes.map((wish) =>
    buildKeypointOverlay(wish, selectFramesInWindow(frames, wish, start), start),
  );
}

export const tasks = { buildOverlays };
