import { endpoints } from '#api/endpoints.ts';
import { isNotFound, isSuccess, succeeded } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type {
  WorkoutSetActivitiesUploadFile,
  WorkoutSetActivity,
} from '#models/activity/setActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, isWithin, minutes, now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { onSessionEnd } from '#store/session.ts';
import type { ClipId, ClipView } from './clipFiles.ts';
import { forgetClipFiles } from './clipFiles.ts';

export interface SetFilm extends ClipId {
  /** What there is to see in it. The cloud takes its time to find out, and may never do. */
  readonly metadata: SetWithFeedbackMetadata | undefined;
}

/** A film of which that is known: beside the sets of a workout there are no others. */
export interface SetClip extends SetFilm {
  readonly metadata: SetWithFeedbackMetadata;
}

export const isClip = (film: SetFilm): film is SetClip => film.metadata !== undefined;

/** What was filmed, and what there is to see in the films of each view. */
export const selectFilms = createMemoizedSelector(
  [
    (state) => state.workoutSetActivitiesUploads,
    (state) => state.workoutSetActivitiesFrontFormFeedbackMetadata,
    (state) => state.workoutSetActivitiesFormFeedbackMetadata,
  ],
  (uploads, front, side) => ({ uploads, front, side }),
);
type Films = ReturnType<typeof selectFilms>;

/** The phone films in front, the trainer from the side. Pictures come with the films. */
function viewOf({ uploadType, mimeType }: WorkoutSetActivitiesUploadFile): ClipView | undefined {
  if (uploadType.includes('FrontVideo')) return 'front';
  return mimeType.includes('video') ? 'side' : undefined;
}

/** Those from the front first. */
export function filmsOfSet(films: Films, setId: string | undefined): readonly SetFilm[] {
  const files = (films.uploads?.get(setId ?? '') ?? []).flatMap((upload) => upload.files);
  return (['front', 'side'] as const).flatMap((view) =>
    files
      .filter((file) => viewOf(file) === view)
      .map(({ uploadId }) => ({ view, uploadId, metadata: films[view]?.get(uploadId) })),
  );
}

export const clipsOfSet = (films: Films, setId: string | undefined): readonly SetClip[] =>
  filmsOfSet(films, setId).filter(isClip);

const setIdsOf = ({ movementSets = [] }: WorkoutHistory): readonly string[] =>
  movementSets
    .flatMap(({ sets = [] }) => sets)
    .flatMap((set) => set.associatedSetActivityIds ?? []);

export const filmsOfWorkout = (films: Films, history: WorkoutHistory): readonly SetFilm[] =>
  setIdsOf(history).flatMap((id) => filmsOfSet(films, id));

export const clipsOfWorkout = (films: Films, history: WorkoutHistory): readonly SetClip[] =>
  filmsOfWorkout(films, history).filter(isClip);

/** Also if its films are still on their way. */
export const wasFilmed = (films: Films, history: WorkoutHistory): boolean =>
  setIdsOf(history).some((id) => films.uploads?.get(id)?.length);

const AN_HOUR = minutes(60);
const A_DAY = minutes(24 * 60);

/** That there is none is an answer, too; without one nobody knows. */
function answered(answer: ApiResponse): void {
  if (!isNotFound(answer)) succeeded(answer);
}

/** Fails like `Promise.all`, but only once the others have come, too. */
async function allOf<T>(work: readonly Promise<T>[]): Promise<readonly T[]> {
  await Promise.allSettled(work);
  return Promise.all(work);
}

/** The sets of a workout one by one, as they were done. */
export async function loadSetActivities(
  userId: string,
  id: string,
): Promise<readonly WorkoutSetActivity[]> {
  const known = () => selectFromStore((state) => state.workoutActivityData?.get(id));
  if (!known()) answered(await apiRequest(endpoints.workoutActivity, { params: { userId, id } }));
  return known()?.workoutSetActivity ?? [];
}

/** Whether it is known what the cameras have of each set, and what was wrong in it. */
export function areSetsKnown(state: AppState, sets: readonly WorkoutSetActivity[]): boolean {
  const films = selectFilms(state);
  return sets.every(
    ({ id }) =>
      films.uploads?.get(id)?.length === 0 ||
      (state.feedbackBySetActivityId?.has(id) && filmsOfSet(films, id).every(isClip)),
  );
}

/** When the cloud was last asked for the films of a set. */
const askedAt = new Map<string, DateTime>();
onSessionEnd(() => askedAt.clear());

/**
 * A film takes minutes to arrive, or hours. Until then the cloud names it without its files, or not at all. As
 * most sets have none, it is asked at each look for an hour only, and for the rest of the day once an hour.
 */
function mayHaveMore({ id, endTime }: WorkoutSetActivity): boolean {
  const uploads = selectFromStore(selectFilms).uploads?.get(id);
  if (uploads?.length) return uploads.some(({ files }) => files.length === 0);
  const age = between(endTime, now());
  if (uploads && age > A_DAY) return false;
  return age < AN_HOUR || !isWithin(AN_HOUR, askedAt.get(id) ?? endTime);
}

/** Asks what the cameras have of a set, as far as it isn't known, or `again`. Tells whether there are films. */
export async function loadFilmsOfSet(
  userId: string,
  set: WorkoutSetActivity,
  again = false,
): Promise<boolean> {
  const params = { userId, workoutSetActivityId: set.id };
  if (again || mayHaveMore(set)) {
    const cache = again ? 'renew' : true;
    answered(await apiRequest(endpoints.workoutSetActivitiesUploads, { params, cache }));
    askedAt.set(set.id, now());
  }
  const films = filmsOfSet(selectFromStore(selectFilms), set.id);
  await allOf(
    films
      .filter((film) => !isClip(film))
      .map(async ({ view, uploadId }) => {
        const endpoint =
          view === 'front'
            ? endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata
            : endpoints.workoutSetActivityUploadsFormFeedbackMetadata;
        answered(await apiRequest(endpoint, { params: { userId, uploadId } }));
      }),
  );
  return films.length > 0;
}

/** What there is to watch of a workout, and what was wrong in each set. */
export async function loadWorkoutClips(
  userId: string,
  workoutActivityId: string,
  again: boolean,
): Promise<readonly ApiResponse[]> {
  const sets = await loadSetActivities(userId, workoutActivityId);
  const feedback = await allOf(
    sets.map(async (set) => {
      const isFilmed = await loadFilmsOfSet(userId, set, again);
      if (!isFilmed) return [];
      return [await apiRequest(endpoints.triggeredFeedback, { params: { setActivityId: set.id } })];
    }),
  );
  return feedback.flat();
}

/** Deletes the films of some sets, in the cloud and then on this phone. Gives the sets that are done. */
export async function deleteSetClips(setIds: readonly string[]): Promise<readonly string[]> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const deleted: string[] = [];
  for (const setId of setIds) {
    const uploads = selectFromStore(selectFilms).uploads?.get(setId) ?? [];
    const answer = await apiDelete(endpoints.workoutSetActivitiesUploads, {
      params: { userId, workoutSetActivityId: setId },
    });
    if (!isSuccess(answer)) continue;
    deleted.push(setId);
    await forgetClipFiles(uploads.map(({ id }) => id));
  }
  return deleted;
}
