import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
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
    type: 'video/mp4',
    ending: 'mp4',
    front: endpoints.workoutSetActivityFrontUploadsVideo,
    side: endpoints.workoutSetActivityUploadsVideo,
  },
  thumbnail: {
    type: undefined,
    ending: 'png',
    front: endpoints.workoutSetActivityUploadsFrontThumbnail,
    side: endpoints.workoutSetActivityUploadsThumbnail,
  },
  /** Only the phone, in front, follows the member's body. */
  keypoints: {
    type: 'text/csv',
    ending: 'csv',
    front: endpoints.workoutSetActivityUploadsFrontKeypoints,
    side: endpoints.workoutSetActivityUploadsFrontKeypoints,
  },
} as const;
export type ClipPart = keyof typeof parts;

const MOST_BYTES = 300_000_000;

const kept = temporaryFiles('clips');

export const clipFileName = ({ view, uploadId }: ClipId, part: ClipPart): string =>
  `${uploadId}-${view}.${parts[part].ending}`;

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
  return new Blob([answer.bodyBytes!], {
    type: parts[part].type ?? answer.headers['content-type'] ?? '',
  });
}

/** The oldest go when there are too many. */
async function makeRoom(): Promise<void> {
  const files = await Promise.all((await kept.names()).map((name) => kept.open(name)));
  let room = MOST_BYTES;
  for (const { name, size } of files.toSorted((a, b) => b.lastModified - a.lastModified)) {
    room -= size;
    if (room < 0) await kept.delete(name);
  }
}

async function keep(name: string, content: Blob, session: AbortSignal): Promise<void> {
  await kept.write(name, content);
  if (session.aborted) await kept.delete(name);
  else await makeRoom();
}

/** What belongs to a film of a set: from this phone if it is there, else from the cloud. */
export async function loadClipFile(clip: ClipId, part: ClipPart): Promise<Blob> {
  const name = clipFileName(clip, part);
  const known = await kept.open(name).catch(() => undefined);
  if (known && known.size > 0) return known;
  const session = currentSession();
  const content = await download(clip, part);
  keep(name, content, session).catch(() => {}); // no room left: it is shown all the same
  return content;
}

/** Deletes what this phone has kept, of these uploads or of all. */
export async function forgetClipFiles(
  uploadIds?: readonly string[],
  part?: ClipPart,
): Promise<void> {
  const names = await kept.names().catch(() => []);
  const isMeant = (name: string) =>
    (uploadIds?.includes(name.slice(0, name.lastIndexOf('-'))) ?? true) &&
    (!part || name.endsWith(parts[part].ending));
  await Promise.allSettled(names.filter(isMeant).map((name) => kept.delete(name)));
}
