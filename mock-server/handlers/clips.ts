/*
 * Simulates the clips of filmed sets, with their thumbnails, form feedback and pose landmarks, as
 * well as photos from the trainer. Clips aren't stored: the handlers find the set again by its id
 * and derive everything from it and the fixed length of a rep. The id of an upload is the id of
 * its set plus the view, which setOfUpload removes again. State is only kept on the member, as the
 * ids of deleted clips and the list of photos. Some clips get a defect from flawOf, so that the
 * app meets incomplete data too.
 */
import { endpoints } from '#api/endpoints.ts';
import {
  FormFeedback,
  SetRepOnTimeline,
  SetWithFeedbackMetadata,
} from '#models/activity/formFeedback.ts';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import {
  WorkoutSetActivitiesUpload,
  WorkoutSetActivitiesUploadFile,
} from '#models/activity/setActivity.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { drawPicture } from '../drawing/drawPicture.ts';
import { landmarksDuring } from '../media/scenes.ts';
import { feedbackOn, FILMED_REPS, isFilmed } from './feedback.ts';
import type { MockHandler, MockRequest, MockResponse } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, noContent, notFound } from './handler.ts';
import { clipOf, sceneOf } from './media.ts';
import { setActivitiesOf } from './setActivities.ts';

/** Duration in milliseconds, like all times of clips. */
const REP = 2_500;
/**
 * The video metadata, the landmarks and the feedback times share this timeline, so they only match
 * if all of them use the same rep length.
 */
const FILM = FILMED_REPS * REP;

/**
 * Expects microseconds: 2,500,000 becomes 2,500.
 */
const milliseconds = (moment: DateTime): number => Math.round(moment / 1_000);

/**
 * Returns the member's set with this id if it was filmed. Clips show it from the side, and from the
 * front.
 */
function findFilmedSet({ db, member }: MockRequest, setId: string): WorkoutSetActivity | undefined {
  // The entry 'all' is added when a member asks for the deletion of all media. It hides every
  // clip, including those of later workouts, as no handler here removes it.
  if (member.deletedClips.has(setId) || member.deletedClips.has('all')) return undefined;
  // The id of a set has to start with the id of its workout. This finds the workout without
  // generating the sets of all the others.
  const history = member.history.find(({ id }) => setId.startsWith(id));
  // Workouts with an entry in recordings have no clips here.
  if (!history || member.recordings.has(history.id)) return undefined;
  const set = setActivitiesOf({ history, member }).find(({ id }) => id === setId);
  return set && isFilmed(set, db) ? set : undefined;
}

/** A defect of a clip: no front view, cues that are still being computed, or a damaged file. */
type Flaw = 'onlySide' | 'computing' | 'damaged';
/**
 * The position is that of the clip in the flawed workout: the first is intact, the second lacks
 * the front view, the third is still computing and the fourth is damaged. Later clips are beyond
 * the end of the list and have no defect.
 */
const flaws: readonly (Flaw | undefined)[] = [undefined, 'onlySide', 'computing', 'damaged'];

/**
 * Returns the defect of a clip. Only one of the latest workouts has defects, starting with its
 * second clip.
 */
function flawOf({ db, member }: MockRequest, { id }: WorkoutSetActivity): Flaw | undefined {
  // Considers the first ten workouts, and of these only the ones with at least four filmed sets,
  // so that each defect occurs. The pattern skips the first match and takes the second, which
  // leaves one such workout intact. With fewer matches, no clip has a defect.
  const [, flawed = []] = member.history
    .slice(0, 10)
    .map((history) => setActivitiesOf({ history, member }).filter((set) => isFilmed(set, db)))
    .filter((sets) => sets.length >= flaws.length);
  // For a set of another workout the index is -1, which gives undefined.
  return flaws[flawed.findIndex((set) => set.id === id)];
}

/**
 * Each row has the view first, then the upload types of its files; uploadsOf takes them apart in
 * this order. A new view also has to be added to the pattern in setOfUpload.
 */
const views = [
  ['side', 'Video', 'Thumbnail'],
  ['front', 'FrontVideo', 'FrontThumbnail'],
] as const;

function uploadsOf(
  request: MockRequest,
  set: WorkoutSetActivity,
): readonly WorkoutSetActivitiesUpload[] {
  const shown = flawOf(request, set) === 'onlySide' ? views.slice(0, 1) : views;
  return shown.map(([view, ...uploadTypes]) => {
    // A set 'abc' has the uploads 'abc-side' and 'abc-front'.
    const uploadId = `${set.id}-${view}`;
    const files = uploadTypes.map((uploadType) =>
      WorkoutSetActivitiesUploadFile.make({
        uploadId,
        uploadType,
        mimeType: uploadType.endsWith('Video') ? 'video/mp4' : 'image/png',
        uploaded: true,
      }),
    );
    return WorkoutSetActivitiesUpload.make({
      id: uploadId,
      userId: request.owner.userInfo.id,
      workoutSetActivityId: set.id,
      movementId: set.movementId,
      files,
    });
  });
}

function metadataOf(request: MockRequest): MockResponse {
  const set = setOfUpload(request);
  // While the cues are being computed only the metadata is missing. The uploads, videos and
  // thumbnails of the clip are already available.
  if (!set || flawOf(request, set) === 'computing') return notFound;
  const { db } = request;
  // Reps don't overlap: the first goes from 1 to 2,500 ms, the second from 2,501 to 5,000 ms.
  const reps = Array.from({ length: FILMED_REPS }, (_, index) =>
    SetRepOnTimeline.make({
      number: index + 1,
      presentationStartTimeMs: index * REP + 1,
      presentationEndTimeMs: (index + 1) * REP,
    }),
  );
  // The recording starts together with the set, so the offset is 0. The duration is that of the
  // clip and doesn't have to equal the time between the beginning and the end of the set.
  const metadata = SetWithFeedbackMetadata.make({
    blockNumber: set.blockNumber,
    setNumber: set.repetition,
    movementId: set.movementId,
    movementName: nameIn(request, set) ?? '',
    volume: 0,
    beginTimestampMs: milliseconds(set.beginTime),
    endTimestampTimeMs: milliseconds(set.endTime),
    durationMs: FILM,
    timeSyncOffsetMs: 0,
    videoRecordingStartTimeMs: milliseconds(set.beginTime),
    reps,
    formFeedbacks: feedbackOn(set, db).map(({ cue, repNumber }) =>
      FormFeedback.make({ repNumber, feedback: cue.text, presentationTimeMs: momentOf(repNumber) }),
    ),
  });
  return jsonResponse(SetWithFeedbackMetadata, metadata);
}

/** Returns the time of the mistake in a rep, in milliseconds from the start of the clip. */
const momentOf = (repNumber: number): number => (repNumber - 1) * REP + 800;

function listFeedback(request: MockRequest): MockResponse {
  const set = findFilmedSet(request, request.params['setActivityId']!);
  // A set without a clip gives an empty list here, whereas the handlers for single uploads respond
  // with notFound.
  if (!set) return { body: [] };
  const moment = dateTime.write(set.beginTime);
  // The time of a cue lies within its rep: for rep 3 it is 2 * 2,500 + 800 = 5,800 ms, and that
  // rep lasts from 5,001 to 7,500 ms. The ids are numbered by position, so they stay the same as
  // long as feedbackOn returns the same order.
  const entries = feedbackOn(set, request.db).map(({ cue, repNumber, score }, index) => ({
    triggeredFeedback: {
      id: `feedback-${set.id}-${index + 1}`,
      userId: request.member.userInfo.id,
      createdAt: moment,
      triggeredAt: moment,
      setActivityId: set.id,
      movementId: set.movementId,
      triggerId: cue.category.replaceAll('_', '-'),
      triggerGroupId: cue.group,
      repNumber,
      repMetaData: { timeInMs: momentOf(repNumber), side: set.sideNumber === 1 ? 'right' : 'left' },
      sectionName: 'WorkoutSet',
      feedback: cue.text,
    },
    feedbackCategory: cue.category,
    score,
  }));
  return { body: entries };
}

/**
 * Only the ending is removed, so hyphens within the id of the set are kept. Both views lead to the
 * same set, which is why one function can serve the side and front endpoints.
 */
const setOfUpload = (request: MockRequest): WorkoutSetActivity | undefined =>
  findFilmedSet(request, request.params['uploadId']!.replace(/-(side|front)$/, ''));

const nameIn = ({ db }: MockRequest, set: WorkoutSetActivity): string | undefined =>
  db.catalogue.movement(set.movementId)?.name;

/** Returns the pose landmarks in the clip as a CSV file, with one line for each frame. */
function keypointsOf(request: MockRequest): MockResponse {
  const set = setOfUpload(request);
  if (!set) return notFound;
  const scene = sceneOf(nameIn(request, set));
  // There is one frame every 40 ms, or 25 per second. The scene is given the time in reps: frame
  // 100 is at 4,000 ms, which is 1.6 reps.
  const frames = Array.from({ length: FILM / 40 }, (_, frame) => {
    const landmarks = landmarksDuring(scene, (frame * 40) / REP);
    return { timestamp: frame * 40, ...landmarks };
  });
  const lines = frames.map((frame) => Object.values(frame).join(','));
  // The header comes from the keys of the first frame and the lines from the values of each frame.
  // The columns only match if all frames have the same keys in the same order, with the timestamp
  // first.
  return {
    file: { type: 'text/csv', content: [Object.keys(frames[0]!).join(','), ...lines].join('\n') },
  };
}

/** Returns the clip as a video. Clips from the front are larger, because the phone films them. */
const videoOf =
  (room: number) =>
  (request: MockRequest): MockResponse => {
    const set = setOfUpload(request);
    if (!set) return notFound;
    // Both views show the same scene, and only the room passed to clipOf differs.
    const video = clipOf(sceneOf(nameIn(request, set)), room);
    const isDamaged = flawOf(request, set) === 'damaged';
    // Cutting off the beginning damages the file. The changed content goes into a new object, so
    // the video returned by clipOf keeps its own.
    return { file: isDamaged ? { ...video, content: video.content.slice(5_000) } : video };
  };

const picture = (id: string, title?: string): MockResponse => ({
  file: { type: 'image/svg+xml', content: drawPicture(id, { width: 240, height: 320 }, title) },
});
const thumbnail = (request: MockRequest): MockResponse => {
  // The picture depends on the set and not on the view, so both thumbnails of a set look the same.
  const set = setOfUpload(request);
  return set ? picture(`movement-${set.id}`, nameIn(request, set)) : notFound;
};

/** The image of the second photo can't be downloaded. */
const SELFIES = ['selfie-1', 'selfie-lost', 'selfie-3'];

/**
 * Simulates photos from the trainer: `http://localhost:5173/cloud/outside/selfies/active-member`
 */
const sendSelfies: MockHandler = {
  path: '/outside/selfies/{userId}',
  method: 'get',
  open: true,
  // This changes state although it is a get request, so that it can be opened in a browser. It
  // replaces the whole list, so opening it again brings back deleted photos.
  respond: ({ owner }) => {
    if (!owner) return notFound;
    owner.selfies = SELFIES;
    return { file: { type: 'text/plain', content: 'The trainer has sent photos of a workout.' } };
  },
};

export const clipHandlers = [
  sendSelfies,
  handler(endpoints.workoutSetActivitiesUploads, 'get', (request) => {
    const set = findFilmedSet(request, request.params['workoutSetActivityId']!);
    return jsonListResponse(WorkoutSetActivitiesUpload, set ? uploadsOf(request, set) : []);
  }),
  handler(endpoints.workoutSetActivitiesUploads, 'delete', ({ member, params }) => {
    // The id is noted without checking that the set exists. From then on findFilmedSet no longer
    // finds the set, which removes its uploads, videos, thumbnails and feedback together.
    member.deletedClips.add(params['workoutSetActivityId']!);
    return noContent;
  }),
  handler(endpoints.userMediaDeletionRequest, 'post', ({ member }) => {
    member.deletedClips.add('all');
    return noContent;
  }),
  handler(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 'get', metadataOf),
  handler(endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata, 'get', metadataOf),
  handler(endpoints.triggeredFeedback, 'get', listFeedback),
  handler(endpoints.workoutSetActivityUploadsFrontKeypoints, 'get', keypointsOf),
  handler(endpoints.workoutSetActivityUploadsVideo, 'get', videoOf(0)),
  handler(endpoints.workoutSetActivityFrontUploadsVideo, 'get', videoOf(3_000_000)),
  handler(endpoints.workoutSetActivityUploadsThumbnail, 'get', thumbnail),
  handler(endpoints.workoutSetActivityUploadsFrontThumbnail, 'get', thumbnail),
  // Photos that the trainer's camera took after a workout.
  handler(endpoints.selfieUploads, 'get', ({ owner }) => ({
    body: owner.selfies.map((id) => ({ id })),
  })),
  handler(endpoints.selfieImage, 'get', ({ params }) =>
    params['uploadId'] === SELFIES[1] ? notFound : picture(params['uploadId']!),
  ),
  handler(endpoints.selfieUploads, 'delete', ({ member, query }) => {
    // The filter creates a new list. This matters because the member's list can be the shared
    // SELFIES constant, which must stay complete for the next time photos are sent.
    member.selfies = member.selfies.filter((id) => !query.getAll('ids').includes(id));
    return noContent;
  }),
];
