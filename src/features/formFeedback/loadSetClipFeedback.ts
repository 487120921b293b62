/*
 * Gathers what is needed to show one filmed set: its workout, movement, video files and coaching
 * cues. The workout and the list of sets come first, because the set supplies the ids for the
 * movement, the videos and the feedback, which then load in parallel. Cues come last, since they
 * depend on which clip has loaded and is first. Workouts, movements and video entries are read
 * from the store after the requests, not from their responses.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { ClipView } from './clipFiles.ts';
import { loadClipFile } from './clipFiles.ts';
import type { CoachingCue } from './coachingCues.ts';
import { cueOf, overlayRequest } from './coachingCues.ts';
import { loadOverlays } from './keypoints/loadOverlays.ts';
import type { SetVideo } from './setClips.ts';
import {
  isClip,
  loadSetActivities,
  loadVideosOfSet,
  selectSetVideos,
  videosOfSet,
} from './setClips.ts';
import type { ShownFeedback } from './triggeredFeedback.ts';
import { fetchTriggeredFeedback } from './triggeredFeedback.ts';

/** A clip with its video file. */
export interface LoadedClip extends SetVideo {
  readonly video: Blob;
}

/**
 * A filmed set with its clips and cues. There is at least one clip, and the one from the front is
 * first.
 */
export interface RecordedClipSet {
  readonly history: WorkoutHistory;
  readonly workoutSetActivityId: string;
  readonly recordedAt: DateTime;
  /**
   * Undefined if the movement isn't in the store even after a request. There are no cues then.
   */
  readonly movement: Movement | undefined;
  readonly clips: readonly LoadedClip[];
  readonly coachingCues: readonly CoachingCue[];
}

/**
 * Skips the request if the store has the workout. `known` is a function so that the second call
 * sees what the request has stored.
 */
async function loadHistory(userId: string, id: string): Promise<WorkoutHistory> {
  const known = () => selectFromStore((state) => state.workoutHistoryDetails?.get(id));
  if (!known()) await apiRequest(endpoints.workoutSummary, { params: { userId, id } });
  const history = known();
  if (!history) throw new Error('The workout was not found');
  return history;
}

/**
 * Unlike a missing workout, a missing movement is no error.
 */
async function loadMovement(id: string): Promise<Movement | undefined> {
  const known = () => selectFromStore((state) => state.movements?.get(id));
  if (!known()) await apiRequest(endpoints.movements, { cache: true });
  return known();
}

/** Loads the latest video of each view. If one fails to load, the other is enough. */
async function loadVideos(known: readonly SetVideo[]): Promise<readonly LoadedClip[]> {
  // Takes the last entry of each view and skips a view without any. The order of the views here
  // puts the front first.
  const newest = (['front', 'side'] as const).flatMap(
    (view: ClipView) => known.findLast((video) => video.view === view) ?? [],
  );
  // `allSettled` waits for both files and keeps their order, so `index` below still leads to the
  // right entry of `newest`.
  const results = await Promise.allSettled(newest.map((clip) => loadClipFile(clip, 'film')));
  const loaded = results.flatMap((result, index) =>
    result.status === 'fulfilled' ? [{ ...newest[index]!, video: result.value }] : [],
  );
  const [failure] = results.flatMap((result) =>
    result.status === 'rejected' ? [result.reason as Error] : [],
  );
  // Without any entry there is no rejection to rethrow, hence the second error.
  if (loaded.length === 0) throw failure ?? new Error('video file not found');
  return loaded;
}

/** Returns the cues for the first clip. Only the one from the front can have overlays. */
async function cuesFor(
  [clip]: readonly SetVideo[],
  feedback: readonly ShownFeedback[],
  movement: Movement | undefined,
): Promise<readonly CoachingCue[]> {
  if (!clip || !isClip(clip) || !movement) return [];
  // Feedback that yields no cue is dropped. A cue without a request stays, but gets no overlay.
  const found = feedback.flatMap((entry) => {
    const cue = cueOf(entry, clip.metadata, clip.view);
    const request = cue && clip.view === 'front' ? overlayRequest(entry, cue, movement) : undefined;
    return cue ? [{ cue, request }] : [];
  });
  // Leaves out the cues without a request, so positions here differ from those in `found`. If only
  // the second and third cue have requests, the second one takes `overlays[0]`. The lookup below
  // works by identity, so the request objects must not be copied. After a loading error `overlays`
  // is empty, and each cue simply has no overlay.
  const requests = found.flatMap(({ request }) => request ?? []);
  const overlays = await loadOverlays(clip, requests);
  return found.map(({ cue, request }) => ({
    ...cue,
    overlay: request && overlays[requests.indexOf(request)],
  }));
}

export async function loadSetClipFeedback(
  userId: string,
  workoutHistoryId: string,
  workoutSetActivityId: string,
): Promise<RecordedClipSet> {
  const [history, sets] = await Promise.all([
    loadHistory(userId, workoutHistoryId),
    loadSetActivities(userId, workoutHistoryId),
  ]);
  const set = sets.find(({ id }) => id === workoutSetActivityId);
  if (!set) throw new Error('The set was not found');
  // Reads the store anew on each call: in the error handler for what is there despite the failure,
  // and afterwards for the complete list.
  const known = () => videosOfSet(selectFromStore(selectSetVideos), set.id);
  await loadVideosOfSet(userId, set).catch((error: unknown) => {
    if (!known().some(isClip)) throw error; // one clip is enough to start
  });
  // An error in the movement request or the feedback rejects the whole load. A video that fails
  // does so only if no other one has loaded.
  const [movement, clips, feedback] = await Promise.all([
    loadMovement(set.movementId),
    loadVideos(known()),
    fetchTriggeredFeedback(set.id),
  ]);
  return {
    history,
    workoutSetActivityId,
    recordedAt: historyDisplayTime(history),
    movement,
    clips,
    coachingCues: await cuesFor(clips, feedback, movement),
  };
}
