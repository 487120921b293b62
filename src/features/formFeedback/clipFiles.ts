import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { withLock } from '#host/locks.ts';
import { temporaryFiles } from '#host/temporaryFiles.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';

export type ClipView = 'front' | 'side';

/** Identifies a video of a set on the server. */
export interface ClipId {
  readonly view: ClipView;
  readonly uploadId: string;
}

const parts = {
  film: {
    front: endpoints.workoutSetActivityFrontUploadsVideo,
    side: endpoints.workoutSetActivityUploadsVideo,
  },
  thumbnail: {
    front: endpoints.workoutSetActivityUploadsFrontThumbnail,
    side: endpoints.workoutSetActivityUploadsThumbnail,
  },
  /** Only the phone, which films from the front, detects keypoints. */
  keypoints: {
    front: endpoints.workoutSetActivityUploadsFrontKeypoints,
    side: endpoints.workoutSetActivityUploadsFrontKeypoints,
  },
} as const;
export type ClipPart = keyof typeof parts;

const MAX_BYTES = 300_000_000;

const cache = temporaryFiles('clips');

const nameStart = ({ view, uploadId }: ClipId, part: ClipPart): string =>
  `${uploadId}-${view}-${part}.`;

/**
 * Returns a file name whose extension preserves the content type, such as "svg" for
 * "image/svg+xml".
 */
const fileName = (clip: ClipId, part: ClipPart, { type }: Blob): string =>
  nameStart(clip, part) + (/\/(\w+)/.exec(type)?.[1] ?? 'bin');

/**
 * True if the response is complete. For compressed responses, the announced length doesn't matter.
 */
export function isWhole({ headers, bodyBytes }: ApiResponse): boolean {
  const announced = headers['content-encoding'] ? undefined : headers['content-length'];
  const length = bodyBytes?.byteLength ?? 0;
  return length > 0 && (announced === undefined || Number(announced) === length);
}

async function download({ view, uploadId }: ClipId, part: ClipPart): Promise<Blob> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const response = await apiRequest(parts[part][view], { params: { userId, uploadId } });
  if (!isWhole(assertSuccess(response))) throw new Error('The clip file is incomplete');
  return new Blob([response.bodyBytes!], { type: response.headers['content-type'] ?? '' });
}

/** Runs one task after the other, because a file can't be deleted while it is being written. */
const inFolder = (work: () => Promise<void>): Promise<void> => withLock('clips', work);

/** Deletes the oldest files if the cache is too large. */
export const makeRoom = (mostBytes = MAX_BYTES): Promise<void> =>
  inFolder(async () => {
    const files = await Promise.all((await cache.names()).map((name) => cache.open(name)));
    let room = mostBytes;
    for (const { name, size } of files.toSorted((a, b) => b.lastModified - a.lastModified)) {
      room -= size;
      if (room < 0) await cache.delete(name);
    }
  });

async function findCached(clip: ClipId, part: ClipPart): Promise<Blob | undefined> {
  const start = nameStart(clip, part);
  const name = (await cache.names()).find((one) => one.startsWith(start));
  const file = name === undefined ? undefined : await cache.open(name);
  return file?.size ? file : undefined;
}

async function addToCache(name: string, content: Blob, session: AbortSignal): Promise<void> {
  await inFolder(async () => {
    if (!session.aborted) await cache.write(name, content);
  });
  await makeRoom();
}

/** Returns a file of a clip from the cache, or loads it from the server. */
export async function loadClipFile(clip: ClipId, part: ClipPart): Promise<Blob> {
  const known = await findCached(clip, part).catch(() => undefined);
  if (known) return known;
  const session = currentSession();
  const content = await download(clip, part);
  addToCache(fileName(clip, part, content), content, session).catch(() => {}); // the clip also plays if the storage is full
  return content;
}

/** Deletes cached files, either of these uploads or of all. */
export const forgetClipFiles = (uploadIds?: readonly string[], part?: ClipPart): Promise<void> =>
  inFolder(async () => {
    const names = await cache.names().catch(() => []);
    const matches = (name: string) =>
      (uploadIds?.includes(name.replace(/-(front|side)-\w+\.\w+$/, '')) ?? true) &&
      (!part || name.includes(`-${part}.`));
    await Promise.allSettled(names.filter(matches).map((name) => cache.delete(name)));
  });
