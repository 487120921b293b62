import type { KeypointFrame } from './frames.ts';
import { readKeypointCsvLine } from './frames.ts';
import { linesOf } from './linesOf.ts';
import type { KeypointOverlay, OverlayRequest } from './overlay.ts';
import { buildKeypointOverlay, selectFramesInWindow } from './overlay.ts';

interface OverlayTask {
  readonly file: Blob;
  /** Start of the video in milliseconds, on the same clock as the frames. */
  readonly recordingStartMs: number;
  readonly requests: readonly OverlayRequest[];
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
  requests,
}: OverlayTask): Promise<readonly (KeypointOverlay | undefined)[]> {
  const end = Math.max(...requests.map(({ endMs }) => endMs));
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
    const isUnseen = requests.every(({ startMs, endMs }) => offset < startMs || offset > endMs);
    if (!isUnseen) frames.push(readLine(line));
  }
  const start = videoStart ?? 0;
  return requests.map((request) =>
    buildKeypointOverlay(request, selectFramesInWindow(frames, request, start), start),
  );
}

export const tasks = { buildOverlays };
