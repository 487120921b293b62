import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type {
  WorkoutSetActivitiesUpload,
  WorkoutSetActivitiesUploadFile,
  WorkoutSetActivity,
} from '#models/activity/setActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import type { ClipId, ClipView } from './clipFiles.ts';
import { forgetClipFiles } from './clipFiles.ts';

/** A film of a set that can be watched: the cloud knows what there is to see in it. */
export interface SetClip extends ClipId {
  readonly metadata: SetWithFeedbackMetadata;
}

/** The fields of the state that tell what was filmed. */
export type Films = Pick<
  AppState,
  | 'workoutSetActivitiesUploads'
  | 'workoutSetActivitiesFormFeedbackMetadata'
  | 'workoutSetActivitiesFrontFormFeedbackMetadata'
>;

export const selectFilms = createMemoizedSelector(
  [
    (state) => state.workoutSetActivitiesUploads,
    (state) => state.workoutSetActivitiesFormFeedbackMetadata,
    (state) => state.workoutSetActivitiesFrontFormFeedbackMetadata,
  ],
  (uploads, side, front): Films => ({
    workoutSetActivitiesUploads: uploads,
    workoutSetActivitiesFormFeedbackMetadata: side,
    workoutSetActivitiesFrontFormFeedbackMetadata: front,
  }),
);

const isFrontFile = ({ uploadType }: WorkoutSetActivitiesUploadFile): boolean =>
  uploadType.includes('FrontVideo');

/** The phone films in front, the trainer from the side. */
export const viewOf = ({ files }: WorkoutSetActivitiesUpload): ClipView =>
  files.some(isFrontFile) ? 'front' : 'side';

const metadataIn = (
  films: Films,
  { view, uploadId }: ClipId,
): SetWithFeedbackMetadata | undefined =>
  view === 'front'
    ? films.workoutSetActivitiesFrontFormFeedbackMetadata?.get(uploadId)
    : films.workoutSetActivitiesFormFeedbackMetadata?.get(uploadId);

/** What there is to watch of a set, that from the front first. */
export function clipsOfSet(films: Films, setId: string | undefined): readonly SetClip[] {
  const files = (films.workoutSetActivitiesUploads?.get(setId ?? '') ?? []).flatMap(
    (upload) => upload.files,
  );
  return (['front', 'side'] as const).flatMap((view) =>
    files.flatMap((file) => {
      if (view === 'front' ? !isFrontFile(file) : isFrontFile(file) || !/video/.test(file.mimeType))
        return [];
      const { uploadId } = file;
      const metadata = metadataIn(films, { view, uploadId });
      return metadata ? [{ view, uploadId, metadata }] : [];
    }),
  );
}

/** Everything there is to watch of a workout. */
export const clipsOfWorkout = (films: Films, { movementSets = [] }: WorkoutHistory) =>
  movementSets
    .flatMap(({ sets = [] }) => sets)
    .flatMap((set) => set.associatedSetActivityIds ?? [])
    .flatMap((id) => clipsOfSet(films, id));

const read = <Key extends keyof AppState>(key: Key): AppState[Key] =>
  selectFromStore((state) => state[key]);

async function loadFilmsOfSet(userId: string, setId: string, again: boolean): Promise<void> {
  const known = read('workoutSetActivitiesUploads')?.get(setId);
  if (again || !known)
    await apiRequest(endpoints.workoutSetActivitiesUploads, {
      params: { userId, workoutSetActivityId: setId },
    });
  const uploads = read('workoutSetActivitiesUploads')?.get(setId) ?? [];
  await Promise.all(
    uploads.map(async (upload) => {
      const view = viewOf(upload);
      const clip = { view, uploadId: upload.id };
      if (selectFromStore((state) => metadataIn(state, clip))) return;
      const endpoint =
        view === 'front'
          ? endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata
          : endpoints.workoutSetActivityUploadsFormFeedbackMetadata;
      await apiRequest(endpoint, { params: { userId, uploadId: upload.id } });
    }),
  );
}

/**
 * Asks what the cameras have of a workout's sets, as far as it isn't known. A film may take minutes to
 * arrive: `again` asks for new ones, too. Gives the sets that were filmed.
 */
export async function loadSetFilms(
  userId: string,
  workoutActivityId: string,
  again = false,
): Promise<readonly WorkoutSetActivity[]> {
  if (!read('workoutActivityData')?.has(workoutActivityId))
    await apiRequest(endpoints.workoutActivity, { params: { userId, id: workoutActivityId } });
  const sets = read('workoutActivityData')?.get(workoutActivityId)?.workoutSetActivity ?? [];
  await Promise.all(sets.map(({ id }) => loadFilmsOfSet(userId, id, again)));
  const uploads = read('workoutSetActivitiesUploads');
  return sets.filter(({ id }) => uploads?.get(id)?.length);
}

/** The same with what was wrong in each set. */
export async function loadWorkoutClips(
  userId: string,
  workoutActivityId: string,
  again: boolean,
): Promise<readonly ApiResponse[]> {
  const sets = await loadSetFilms(userId, workoutActivityId, again);
  return Promise.all(
    sets.map(({ id }) =>
      apiRequest(endpoints.triggeredFeedback, { params: { setActivityId: id } }),
    ),
  );
}

/** Deletes the films of some sets, in the cloud and then on this phone. Gives the sets that are done. */
export async function deleteSetClips(setIds: readonly string[]): Promise<readonly string[]> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const deleted: string[] = [];
  for (const setId of setIds) {
    const uploads = read('workoutSetActivitiesUploads')?.get(setId) ?? [];
    const answer = await apiDelete(endpoints.workoutSetActivitiesUploads, {
      params: { userId, workoutSetActivityId: setId },
    });
    if (!isSuccess(answer)) continue;
    deleted.push(setId);
    await forgetClipFiles(uploads.map(({ id }) => id));
  }
  return deleted;
}
