/*
 * Runs `tasks.buildOverlays` on generated CSV tables and checks which frame it selects, which
 * joints it tracks and when it gives up or throws. `tableOf` writes a frame every 100 ms and
 * `overlayOf` passes the time of the first one as the start of the recording, so frame 17 lies at
 * 1,700 ms of the video. Each test changes a few cells, the header or the request, and leaves the
 * rest at values that yield an overlay.
 */
import { gzipSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { tasks } from './keypointTasks.ts';
import type { OverlayRequest } from './overlay.ts';

/**
 * Must match the names that the parser looks up, such as `LEFT_KNEE`, to which it adds `_x` and
 * `_y`.
 */
const joints = ['SHOULDER', 'HIP', 'KNEE', 'ANKLE'].flatMap((joint) => [
  `LEFT_${joint}`,
  `RIGHT_${joint}`,
]);
const columns = joints.flatMap((joint) => [`${joint}_x`, `${joint}_y`]);

type Places = Readonly<Record<string, number>>;

/** Creates a CSV file with ten frames per second. By default, the shoulders are above the hips. */
const tableOf = (
  frameCount: number,
  placesAt: (frame: number) => Places = () => ({}),
  header = ['time', ...columns, 'WORLD_LEFT_KNEE_z', 'WORLD_RIGHT_KNEE_z'],
) =>
  [
    header.join(','),
    ...Array.from({ length: frameCount }, (_, frame) => {
      // A cell without a given place is 0.3 for shoulders and 0.6 for everything else, including
      // the depth of both knees. Smaller y values are higher in the image.
      const places = placesAt(frame);
      // The spaces around the time check that the parser tolerates padding.
      return [
        ` ${1_700_000_000_000 + frame * 100} `,
        ...header
          .slice(1)
          .map((column) => places[column] ?? (column.includes('SHOULDER') ? 0.3 : 0.6)),
      ].join(',');
    }),
    '',
  ].join('\r\n');

/**
 * Both ends are inclusive, so the window holds frames 10 to 25. These are 16 frames, one more than
 * the minimum.
 */
const request: OverlayRequest = {
  kind: 'shoulders',
  cueMs: undefined,
  side: undefined,
  isTwoSided: false,
  startMs: 1_000,
  endMs: 2_500,
};

/**
 * Sends a single request, so the first overlay is the whole result. A parsing error rejects the
 * promise.
 */
async function overlayOf(table: BlobPart, changes: Partial<OverlayRequest> = {}) {
  const [overlay] = await tasks.buildOverlays({
    file: new Blob([table]),
    recordingStartMs: 1_700_000_000_000,
    requests: [{ ...request, ...changes }],
  });
  return overlay;
}

// The spine case moves one shoulder of frame 10 so that the middle of the shoulders (0.9 + 0.3) /
// 2 is exactly above the hips at 0.6. That frame rates about 0 and the others 0.3, so the first of
// these, frame 11, wins.
test.each<{ what: string; table: string; asked?: Partial<OverlayRequest>; keyFrameMs: number }>([
  {
    what: 'the highest shoulders',
    table: tableOf(40, (frame) => (frame === 17 ? { LEFT_SHOULDER_y: 0.1 } : {})),
    keyFrameMs: 1_700,
  },
  {
    what: 'the most bent spine after the start',
    table: tableOf(40, (frame) => (frame === 10 ? { LEFT_SHOULDER_x: 0.9 } : {})),
    asked: { kind: 'spine' },
    keyFrameMs: 1_100,
  },
  {
    what: 'the knees at the start',
    table: tableOf(40),
    asked: { kind: 'knees' },
    keyFrameMs: 1_050,
  },
  {
    what: 'the time of the cue',
    table: tableOf(40),
    asked: { cueMs: 1_020 },
    keyFrameMs: 1_020,
  },
])('buildOverlays selects the frame with $what', async ({ table, asked, keyFrameMs }) => {
  expect((await overlayOf(table, asked))?.keyFrameMs).toBe(keyFrameMs);
});

// The right knee keeps its depth of 0.6. In the last case, the left one has 0.9 and is therefore
// nearer.
test.each<{
  what: string;
  asked: Partial<OverlayRequest>;
  depth?: number;
  drawn: readonly string[];
}>([
  { what: 'both knees', asked: {}, drawn: ['leftKnee', 'rightKnee'] },
  { what: 'the knee of the cue', asked: { side: 'right' }, drawn: ['rightKnee'] },
  {
    what: 'the nearer knee if there are two sides',
    asked: { isTwoSided: true },
    depth: 0.9,
    drawn: ['leftKnee'],
  },
])('buildOverlays marks $what', async ({ asked, depth = 0, drawn }) => {
  const table = tableOf(40, () => ({ WORLD_LEFT_KNEE_z: depth }));
  const overlay = await overlayOf(table, { kind: 'knees', ...asked });
  expect(Object.keys(overlay!.tracks)).toEqual(drawn);
  expect(Object.values(overlay!.tracks)[0]).toHaveLength(16);
});

// 24 frames leave frames 10 to 23 in the window, which are 14, and 25 frames leave exactly 15. For
// the spine, one frame with a hip at 0.1, above the shoulders at 0.3, is enough to reject the rep.
test('buildOverlays returns no overlay for fewer than 15 frames, or if the hips are above the shoulders', async () => {
  expect(await overlayOf(tableOf(24))).toBeUndefined();
  expect(await overlayOf(tableOf(25))).toBeDefined();
  const bent = tableOf(40, (frame) => (frame === 12 ? { LEFT_HIP_y: 0.1 } : {}));
  expect(await overlayOf(bent, { kind: 'spine' })).toBeUndefined();
});

test('buildOverlays supports compressed files and any order of columns, but requires all joints', async () => {
  // The time stays first because the parser reads it by position, and the other columns by name.
  // The depth columns are absent here, which is allowed.
  const shuffled = ['time', 'NOSE_x', ...columns.toReversed()];
  expect(await overlayOf(gzipSync(tableOf(40, undefined, shuffled)))).toBeDefined();
  const without = shuffled.filter((column) => column !== 'RIGHT_KNEE_y');
  await expect(overlayOf(tableOf(40, undefined, without))).rejects.toThrow(
    'Missing CSV header: RIGHT_KNEE_y',
  );
  // Damages the shoulder cells. The parser throws an error with the text of the cell as its
  // message.
  const damaged = tableOf(40).replaceAll('0.3', 'x');
  await expect(overlayOf(damaged)).rejects.toThrow('x');
});

test('buildOverlays does not parse the lines after the last rep', async () => {
  // `NaN` isn't replaced by a default, so it would make the parser throw. Reading stops at frame
  // 26, whose 2,600 ms are past the end of the window.
  const table = tableOf(40, (frame) => (frame > 26 ? { LEFT_HIP_x: Number.NaN } : {}));
  expect(await overlayOf(table)).toBeDefined();
});
