/*
 * Answers requests for the films of workout sets: upload lists, rep timelines, form feedback, body
 * keypoints, videos and thumbnails, and also the trainer's selfies. Nothing about a film is
 * stored. Uploads, metadata and feedback start from findFilmedSet, which rebuilds the set from the
 * member's history, and the rest is computed from FILMED_REPS and REP, so the timeline, the
 * feedback moments and the keypoints agree. The only state about clips is member.deletedClips,
 * which the two delete handlers fill and findFilmedSet reads.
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
import type { DateTime } from '#models/kernel/dateTime.ts';
import { dateTime } from '#models/kernel/kinds.ts';
import { drawPicture } from '../drawing.ts';
import { LOST_SELFIE } from '../worlds/members/activeMember.ts';
import { FILMED_REPS, feedbackOn, isFilmed } from './feedback.ts';
import { shortFilm } from './media.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound, say, sayAll } from './row.ts';
import { setActivitiesOf } from './setActivities.ts';

/** In milliseconds, like all that is said of films. */
const REP = 2_500;
/**
 * With 4 reps of 2,500 ms the film lasts 10,000 ms. The rep timeline, the keypoint frames and
 * durationMs depend on this length.
 */
const FILM = FILMED_REPS * REP;

/**
 * A DateTime counts microseconds, so dividing by 1,000 gives milliseconds.
 */
const milliseconds = (moment: DateTime): number => Math.round(moment / 1_000);

/** The member's own set with this id, if it was filmed: from the side, and from the front by the phone. */
function findFilmedSet({ world, member }: Call, setId: string): WorkoutSetActivity | undefined {
  // The entry 'all' hides the clips of every set, including sets of later workouts, because it is
  // never removed here.
  if (member.deletedClips.has(setId) || member.deletedClips.has('all')) return undefined;
  // A set id begins with the id of its workout, so the workout is found by prefix before its sets
  // are generated.
  const history = member.history.find(({ id }) => setId.startsWith(id));
  // Workouts in member.recordings have no films, even if their movements would qualify.
  if (!history || member.recordings.has(history.id)) return undefined;
  const set = setActivitiesOf({ history, member }).find(({ id }) => id === setId);
  return set && isFilmed(set, world) ? set : undefined;
}

const views = [
  ['side', 'Video', 'Thumbnail'],
  ['front', 'FrontVideo', 'FrontThumbnail'],
] as const;

function uploadsOf(
  { owner }: Call,
  set: WorkoutSetActivity,
): readonly WorkoutSetActivitiesUpload[] {
  // The first item of each row names the view, and the rest are its upload types. Each set
  // therefore gets two uploads with two files each.
  return views.map(([view, ...uploadTypes]) => {
    // metadataOf strips this suffix to get back to the set id, so a new view needs a change in its
    // pattern too.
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
      userId: owner.userInfo.id,
      workoutSetActivityId: set.id,
      movementId: set.movementId,
      files,
    });
  });
}

function metadataOf(call: Call): Answer {
  // Turns an upload id such as "abc-front" into the set id "abc". Both views lead to the same set
  // and so to the same metadata.
  const set = findFilmedSet(call, call.params['uploadId']!.replace(/-(side|front)$/, ''));
  if (!set) return notFound;
  const { world } = call;
  // Each rep starts 1 ms after the previous one ends: 1 to 2500, 2501 to 5000, up to 7501 to
  // 10000. The last end equals FILM.
  const reps = Array.from({ length: FILMED_REPS }, (_, at) =>
    SetRepOnTimeline.make({
      number: at + 1,
      presentationStartTimeMs: at * REP + 1,
      presentationEndTimeMs: (at + 1) * REP,
    }),
  );
  // Feedback for rep 4 appears at 3 * 2500 + 800 = 8300 ms, which lies inside that rep's span of
  // 7501 to 10000.
  const metadata = SetWithFeedbackMetadata.make({
    blockNumber: set.blockNumber,
    setNumber: set.repetition,
    movementId: set.movementId,
    movementName: world.catalogue.movement(set.movementId)?.name ?? '',
    volume: 0,
    beginTimestampMs: milliseconds(set.beginTime),
    endTimestampTimeMs: milliseconds(set.endTime),
    durationMs: FILM,
    timeSyncOffsetMs: 0,
    videoRecordingStartTimeMs: milliseconds(set.beginTime),
    reps,
    formFeedbacks: feedbackOn(set, world).map(({ cue, repNumber }) =>
      FormFeedback.make({ repNumber, feedback: cue.text, presentationTimeMs: momentOf(repNumber) }),
    ),
  });
  return say(SetWithFeedbackMetadata, metadata);
}

/** Where in the film a repetition goes wrong. */
const momentOf = (repNumber: number): number => (repNumber - 1) * REP + 800;

function listFeedback(call: Call): Answer {
  const set = findFilmedSet(call, call.params['setActivityId']!);
  // A set without a film gives an empty list here, while metadataOf answers notFound for it.
  if (!set) return { body: [] };
  const moment = dateTime.write(set.beginTime);
  // The ids count from 1 in the order of feedbackOn, whose choice is seeded by the workout, set
  // group and side, so a repeated request gives the same ids.
  const entries = feedbackOn(set, call.world).map(({ cue, repNumber, score }, at) => ({
    triggeredFeedback: {
      id: `feedback-${set.id}-${at + 1}`,
      userId: call.member.userInfo.id,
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
 * The order matters: it sets the column order, and the index of a joint decides its height and how
 * far it moves.
 */
const joints = ['SHOULDER', 'HIP', 'KNEE', 'ANKLE'];

/** A body that bends its knees, ten times a second: a table with a line for each frame. */
function keypoints(): string {
  // Must run in the same order as the points below: joint, then left before right, then x before
  // y. That makes 16 columns after the timestamp.
  const columns = joints.flatMap((joint) =>
    ['LEFT', 'RIGHT'].flatMap((side) => [`${side}_${joint}_x`, `${side}_${joint}_y`]),
  );
  // One frame per 100 ms gives 100 frames, from 0 to 9900 ms.
  const frames = Array.from({ length: FILM / 100 }, (_, frame) => {
    // A cosine wave with one period per rep: 0 at the start, 0.16 halfway at 1250 ms, and 0 again
    // at 2500 ms, so consecutive reps join smoothly.
    const depth = 0.08 * (1 - Math.cos((2 * Math.PI * frame * 100) / REP));
    // Heights grow downwards from 0.2 at the shoulder to 0.86 at the ankle. The factor 1 - at / 3
    // lets the shoulder sink by the full depth and keeps the ankle still.
    const points = joints.flatMap((_joint, at) =>
      [0.42, 0.58].flatMap((x) => [x, 0.2 + 0.22 * at + depth * (1 - at / 3)]),
    );
    return [frame * 100, ...points.map((point) => point.toFixed(4))].join(',');
  });
  return [['timestamp', ...columns].join(','), ...frames].join('\n');
}

const film = (): Answer => ({ file: shortFilm() });
/**
 * Depends only on the uploadId parameter, which is why the selfie images can use it as well.
 */
const thumbnail = ({ params }: Call): Answer => ({
  file: {
    type: 'image/svg+xml',
    content: drawPicture(params['uploadId']!, { width: 320, height: 180 }),
  },
});

export const clipAnswers = [
  answer(endpoints.workoutSetActivitiesUploads, 'get', (call) => {
    const set = findFilmedSet(call, call.params['workoutSetActivityId']!);
    return sayAll(WorkoutSetActivitiesUpload, set ? uploadsOf(call, set) : []);
  }),
  answer(endpoints.workoutSetActivitiesUploads, 'delete', ({ member, params }) => {
    // Keyed by the set, so both views disappear together.
    member.deletedClips.add(params['workoutSetActivityId']!);
    return done;
  }),
  answer(endpoints.userMediaDeletionRequest, 'post', ({ member }) => {
    member.deletedClips.add('all');
    return done;
  }),
  answer(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 'get', metadataOf),
  answer(endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata, 'get', metadataOf),
  answer(endpoints.triggeredFeedback, 'get', listFeedback),
  answer(endpoints.workoutSetActivityUploadsFrontKeypoints, 'get', () => ({
    file: { type: 'text/csv', content: keypoints() },
  })),
  answer(endpoints.workoutSetActivityUploadsVideo, 'get', film),
  answer(endpoints.workoutSetActivityFrontUploadsVideo, 'get', film),
  answer(endpoints.workoutSetActivityUploadsThumbnail, 'get', thumbnail),
  answer(endpoints.workoutSetActivityUploadsFrontThumbnail, 'get', thumbnail),
  // What the trainer's camera has caught after a workout.
  answer(endpoints.selfieUploads, 'get', ({ owner }) => ({
    body: owner.selfies.map((id) => ({ id })),
  })),
  answer(endpoints.selfieImage, 'get', (call) =>
    call.params['uploadId'] === LOST_SELFIE ? notFound : thumbnail(call),
  ),
  answer(endpoints.selfieUploads, 'delete', ({ member, query }) => {
    // Takes several ids as repeated query parameters. Ids that the member doesn't have are
    // ignored, and without the parameter nothing is removed.
    member.selfies = member.selfies.filter((id) => !query.getAll('ids').includes(id));
    return done;
  }),
];
