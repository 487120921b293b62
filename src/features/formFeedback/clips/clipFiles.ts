import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { inTurn } from '#host/locks.ts';
import { temporaryFiles } from '#host/temporaryFiles.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';

export type ClipView = 'front' | 'side';

/** Names a film of a set in the cloud. */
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
  /** Only the phone, in front, follows the member's body. */
  keypoints: {
    front: endpoints.workoutSetActivityUploadsFrontKeypoints,
    side: endpoints.workoutSetActivityUploadsFrontKeypoints,
  },
} as const;
export type ClipPart = keyof typeof parts;

const MOST_BYTES = 300_000_000;

const kept = temporaryFiles('clips');

const nameStart = ({ view, uploadId }: ClipId, part: ClipPart): string =>
  `${uploadId}-${view}-${part}.`;

/** Its ending tells the browser what it is: "image/svg+xml" ends with "svg". */
const fileName = (clip: ClipId, part: ClipPart, { type }: Blob): string =>
  nameStart(clip, part) + (/\/(\w+)/.exec(type)?.[1] ?? 'bin');

/** Whether all of the announced bytes have come. Of a packed answer the length says nothing. */
export function isWhole({ headers, bodyBytes }: ApiResponse): boolean {
  const announced = headers['content-encoding'] ? undefined : headers['content-length'];
  const length = bodyBytes?.byteLength ?? 0;
  return length > 0 && (announced === undefined || Number(announced) === length);
}

async function download({ view, uploadId }: ClipId, part: ClipPart): Promise<Blob> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const answer = await apiRequest(parts[part][view], { params: { userId, uploadId } });
  if (!isWhole(succeeded(answer))) throw new Error('A file of a clip was cut off');
  return new Blob([answer.bodyBytes!], { type: answer.headers['content-type'] ?? '' });
}

/** A file can't be deleted while it is being written. */
const inFolder = (work: () => Promise<void>): Promise<void> => inTurn('clips', work);

/** The oldest go when there are too many. */
export const makeRoom = (mostBytes = MOST_BYTES): Promise<void> =>
  inFolder(async () => {
    const files = await Promise.all((await kept.names()).map((name) => kept.open(name)));
    let room = mostBytes;
    for (const { name, size } of files.toSorted((a, b) => b.lastModified - a.lastModified)) {
      room -= size;
      if (room < 0) await kept.delete(name);
    }
  });

async function findKept(clip: ClipId, part: ClipPart): Promise<Blob | undefined> {
  const start = nameStart(clip, part);
  const name = (await kept.names()).find((one) => one.startsWith(start));
  const file = name === undefined ? undefined : await kept.open(name);
  return file?.size ? file : undefined;
}

async function keep(name: string, content: Blob, session: AbortSignal): Promise<void> {
  await inFolder(async () => {
    if (!session.aborted) await kept.write(name, content);
  });
  await makeRoom();
}

/** What belongs to a film of a set: from this phone if it is there, else from the cloud. */
export async function loadClipFile(clip: ClipId, part: ClipPart): Promise<Blob> {
  const known = await findKept(clip, part).catch(() => undefined);
  if (known) return known;
  const session = currentSession();
  const content = await download(clip, part);
  keep(fileName(clip, part, content), content, session).catch(() => {}); // no room left: it is shown all the same
  return content;
}

/** Deletes what this phone has kept, of these uploads or of all. */
export const forgetClipFiles = (uploadIds?: readonly string[], part?: ClipPart): Promise<void> =>
  inFolder(async () => {
    const names = await kept.names().catch(() => []);
    const isMeant = (name: string) =>
      (uploadIds?.includes(name.replace(/-(front|side)-\w+\.\w+$/, '')) ?? true) &&
      (!part || name.includes(`-${part}.`));
    await Promise.allSettled(names.filter(isMeant).map((name) => kept.delete(name)));
  });
