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
import type { World } from '../worlds/world.ts';
import { findActivity, setActivitiesOf } from './history.ts';
import { shortFilm } from './media.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound, say, sayAll } from './row.ts';

/** Only the first sets of a workout are filmed: from the side, and from the front by the phone. */
const FILMED_SETS = 3;
const FILM = 10_000;
const REP = 2_500;

const milliseconds = (moment: DateTime): number => Math.round(moment / 1_000);

/** The set with this id, if it was filmed. Its id begins with that of its workout. */
function findFilmedSet(world: World, setId: string): WorkoutSetActivity | undefined {
  const activityId = /^(.+)-\d+-\d+$/.exec(setId)?.[1] ?? '';
  const found = findActivity(world, activityId);
  if (!found || found.member.deletedClips.has(setId) || found.member.deletedClips.has('all'))
    return undefined;
  return setActivitiesOf(found.history)
    .slice(0, FILMED_SETS)
    .find(({ id }) => id === setId);
}

const views = [
  ['side', 'Video', 'Thumbnail'],
  ['front', 'FrontVideo', 'FrontThumbnail'],
] as const;

function uploadsOf(
  { owner }: Call,
  set: WorkoutSetActivity,
): readonly WorkoutSetActivitiesUpload[] {
  return views.map(([view, ...uploadTypes]) => {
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

const CUE = 'Keep knees in line with hips and feet';

function metadataOf({ world, params }: Call): Answer {
  const set = findFilmedSet(world, params['uploadId']!.replace(/-(side|front)$/, ''));
  if (!set) return notFound;
  const reps = Array.from({ length: FILM / REP }, (_, at) =>
    SetRepOnTimeline.make({
      number: at + 1,
      presentationStartTimeMs: at * REP + 1,
      presentationEndTimeMs: (at + 1) * REP,
    }),
  );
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
    formFeedbacks: [FormFeedback.make({ repNumber: 2, feedback: CUE, presentationTimeMs: REP })],
  });
  return say(SetWithFeedbackMetadata, metadata);
}

function feedbackOn({ world, params }: Call): Answer {
  const set = findFilmedSet(world, params['setActivityId']!);
  if (!set) return { body: [] };
  const moment = dateTime.write(set.beginTime);
  const triggeredFeedback = {
    id: `feedback-${set.id}`,
    userId: set.workoutActivityId,
    createdAt: moment,
    triggeredAt: moment,
    setActivityId: set.id,
    movementId: set.movementId,
    triggerId: 'knee-valgus',
    triggerGroupId: 'knees',
    repNumber: 2,
    repMetaData: { timeInMs: REP + 800, side: 'left' },
    sectionName: 'WorkoutSet',
    feedback: CUE,
  };
  return { body: [{ triggeredFeedback, feedbackCategory: 'knee_valgus_tmc', score: 0.8 }] };
}

const joints = ['SHOULDER', 'HIP', 'KNEE', 'ANKLE'];

/** A body that bends its knees, ten times a second: a table with a line for each frame. */
function keypoints(): string {
  const columns = joints.flatMap((joint) =>
    ['LEFT', 'RIGHT'].flatMap((side) => [`${side}_${joint}_x`, `${side}_${joint}_y`]),
  );
  const frames = Array.from({ length: FILM / 100 }, (_, frame) => {
    const depth = 0.08 * (1 - Math.cos((2 * Math.PI * frame * 100) / REP));
    const points = joints.flatMap((_joint, at) =>
      [0.42, 0.58].flatMap((x) => [x, 0.2 + 0.22 * at + depth * (1 - at / 3)]),
    );
    return [frame * 100, ...points.map((point) => point.toFixed(4))].join(',');
  });
  return [['timestamp', ...columns].join(','), ...frames].join('\n');
}

const film = (): Answer => ({ file: shortFilm() });
const thumbnail = ({ params }: Call): Answer => ({
  file: {
    type: 'image/svg+xml',
    content: drawPicture(params['uploadId']!, { width: 320, height: 180 }),
  },
});

export const clipAnswers = [
  answer(endpoints.workoutSetActivitiesUploads, 'get', (call) => {
    const set = findFilmedSet(call.world, call.params['workoutSetActivityId']!);
    return sayAll(WorkoutSetActivitiesUpload, set ? uploadsOf(call, set) : []);
  }),
  answer(endpoints.workoutSetActivitiesUploads, 'delete', ({ member, params }) => {
    member.deletedClips.add(params['workoutSetActivityId']!);
    return done;
  }),
  answer(endpoints.userMediaDeletionRequest, 'post', ({ member }) => {
    member.deletedClips.add('all');
    return done;
  }),
  answer(endpoints.workoutSetActivityUploadsFormFeedbackMetadata, 'get', metadataOf),
  answer(endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata, 'get', metadataOf),
  answer(endpoints.triggeredFeedback, 'get', feedbackOn),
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
  answer(endpoints.selfieImage, 'get', thumbnail),
  answer(endpoints.selfieUploads, 'delete', ({ member, query }) => {
    member.selfies = member.selfies.filter((id) => !query.getAll('ids').includes(id));
    return done;
  }),
];
