import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound, isSuccess } from '#api/request/response.ts';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type {
  WorkoutSetActivitiesUploadFile,
  WorkoutSetActivity,
} from '#models/activity/setActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, days, isWithin, minutes, now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { onSessionEnd } from '#store/session.ts';
import type { ClipId, ClipView } from './clipFiles.ts';
import { forgetClipFiles } from './clipFiles.ts';

export interface SetVideo extends ClipId {
  /**
   * The reps and feedback in the video. Undefined until the server has analyzed it, which can take
   * long or never happen.
   */
  readonly metadata: SetWithFeedbackMetadata | undefined;
}

/** A video with metadata. Only these are shown beside the sets of a workout. */
export interface SetClip extends SetVideo {
  readonly metadata: SetWithFeedbackMetadata;
}

export const isClip = (video: SetVideo): video is SetClip => video.metadata !== undefined;

/** Selects the uploads, and the metadata for the videos of each view. */
export const selectSetVideos = createMemoizedSelector((state) => ({
  uploads: state.workoutSetActivitiesUploads,
  front: state.workoutSetActivitiesFrontFormFeedbackMetadata,
  side: state.workoutSetActivitiesFormFeedbackMetadata,
}));
type SetVideos = ReturnType<typeof selectSetVideos>;

/**
 * Returns the view of a video: the phone films from the front, and the trainer from the side.
 * Undefined for images.
 */
function viewOf({ uploadType, mimeType }: WorkoutSetActivitiesUploadFile): ClipView | undefined {
  if (uploadType.includes('FrontVideo')) return 'front';
  return mimeType.includes('video') ? 'side' : undefined;
}

/** Returns the videos of a set, those from the front first. */
export function videosOfSet(videos: SetVideos, setId: string | undefined): readonly SetVideo[] {
  const files = (videos.uploads?.get(setId ?? '') ?? []).flatMap((upload) => upload.files);
  return (['front', 'side'] as const).flatMap((view) =>
    files
      .filter((file) => viewOf(file) === view)
      .map(({ uploadId }) => ({ view, uploadId, metadata: videos[view]?.get(uploadId) })),
  );
}

export const clipsOfSet = (videos: SetVideos, setId: string | undefined): readonly SetClip[] =>
  videosOfSet(videos, setId).filter(isClip);

const setIdsOf = ({ movementSets = [] }: WorkoutHistory): readonly string[] =>
  movementSets
    .flatMap(({ sets = [] }) => sets)
    .flatMap((set) => set.associatedSetActivityIds ?? []);

export const videosOfWorkout = (videos: SetVideos, history: WorkoutHistory): readonly SetVideo[] =>
  setIdsOf(history).flatMap((id) => videosOfSet(videos, id));

export const clipsOfWorkout = (videos: SetVideos, history: WorkoutHistory): readonly SetClip[] =>
  videosOfWorkout(videos, history).filter(isClip);

/** True if there are videos of the workout, even if they are still being uploaded. */
export const hasVideos = (videos: SetVideos, history: WorkoutHistory): boolean =>
  setIdsOf(history).some((id) => videos.uploads?.get(id)?.length);

const AN_HOUR = minutes(60);

/** Like `Promise.all`, but waits for all promises before it throws. */
async function allOf<T>(work: readonly Promise<T>[]): Promise<readonly T[]> {
  await Promise.allSettled(work);
  return Promise.all(work);
}

/** Returns the individual sets of a workout. Loads them if necessary. */
export async function loadSetActivities(
  userId: string,
  id: string,
): Promise<readonly WorkoutSetActivity[]> {
  const known = () => selectFromStore((state) => state.workoutActivityData?.get(id));
  if (!known())
    assertSuccessOrNotFound(
      await apiRequest(endpoints.workoutActivity, { params: { userId, id } }),
    );
  return known()?.workoutSetActivity ?? [];
}

/** True if the videos of all sets and the feedback about them are known. */
export function areSetsKnown(state: AppState, sets: readonly WorkoutSetActivity[]): boolean {
  const videos = selectSetVideos(state);
  return sets.every(
    ({ id }) =>
      videos.uploads?.get(id)?.length === 0 ||
      (state.feedbackBySetActivityId?.has(id) && videosOfSet(videos, id).every(isClip)),
  );
}

/** The time of the last request for the videos of each set. */
const askedAt = new Map<string, DateTime>();
onSessionEnd(() => askedAt.clear());

/**
 * True if new videos of a set may have arrived, which takes minutes or hours. Most sets have no
 * videos, so it is always true only in the first hour after the set, and then once an hour until
 * the next day.
 */
function mayHaveMore({ id, endTime }: WorkoutSetActivity): boolean {
  const uploads = selectFromStore(selectSetVideos).uploads?.get(id);
  if (uploads?.length) return uploads.some(({ files }) => files.length === 0);
  const age = between(endTime, now());
  if (uploads && age > days(1)) return false;
  return age < AN_HOUR || !isWithin(AN_HOUR, askedAt.get(id) ?? endTime);
}

/**
 * Loads the videos of a set and their metadata if they are missing, or always with `again`. Returns
 * true if there are videos.
 */
export async function loadVideosOfSet(
  userId: string,
  set: WorkoutSetActivity,
  again = false,
): Promise<boolean> {
  const params = { userId, workoutSetActivityId: set.id };
  if (again || mayHaveMore(set)) {
    const cache = again ? 'renew' : true;
    assertSuccessOrNotFound(
      await apiRequest(endpoints.workoutSetActivitiesUploads, { params, cache }),
    );
    askedAt.set(set.id, now());
  }
  const videos = videosOfSet(selectFromStore(selectSetVideos), set.id);
  await allOf(
    videos
      .filter((video) => !isClip(video))
      .map(async ({ view, uploadId }) => {
        const endpoint =
          view === 'front'
            ? endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata
            : endpoints.workoutSetActivityUploadsFormFeedbackMetadata;
        assertSuccessOrNotFound(await apiRequest(endpoint, { params: { userId, uploadId } }));
      }),
  );
  return videos.length > 0;
}

/** Loads the videos of a workout, and the feedback about each set. */
export async function loadWorkoutClips(
  userId: string,
  workoutActivityId: string,
  again: boolean,
): Promise<readonly ApiResponse[]> {
  const sets = await loadSetActivities(userId, workoutActivityId);
  const feedback = await allOf(
    sets.map(async (set) => {
      const isFilmed = await loadVideosOfSet(userId, set, again);
      if (!isFilmed) return [];
      return [await apiRequest(endpoints.triggeredFeedback, { params: { setActivityId: set.id } })];
    }),
  );
  return feedback.flat();
}

/**
 * Deletes the videos of some sets on the server, and then on this phone. Returns the sets for which
 * it succeeded.
 */
export async function deleteSetClips(setIds: readonly string[]): Promise<readonly string[]> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const deleted: string[] = [];
  for (const setId of setIds) {
    const uploads = selectFromStore(selectSetVideos).uploads?.get(setId) ?? [];
    const response = await apiDelete(endpoints.workoutSetActivitiesUploads, {
      params: { userId, workoutSetActivityId: setId },
    });
    if (!isSuccess(response)) continue;
    deleted.push(setId);
    await forgetClipFiles(uploads.map(({ id }) => id));
  }
  return deleted;
}
