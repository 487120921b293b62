/*
 * Stores what the server returns about filmed sets and body scans, and removes it again when the
 * member deletes it. Uploads are stored by set and their feedback metadata by upload, so deleting
 * the uploads of a set has to go through its list to find the metadata. `recordingRows` connects
 * the endpoints to these reducers, or to a generic one with a reader.
 */
import { BodyMeasurement, BodyMeasurementUpload } from '#models/account/body.ts';
import {
  compareTriggeredFeedback,
  SetWithFeedbackMetadata,
  TriggeredFeedbackWithScore,
} from '#models/activity/formFeedback.ts';
import { WorkoutSetActivitiesUpload } from '#models/activity/setActivity.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { deleteEntry } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { pathParam } from './parts.ts';
import type { Reader } from './readers.ts';
import { entriesOf, ifPresent, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

// Recordings of the phone's camera: filmed sets and body scans.

const deletedUploads: ResponseReducer = (state, { request }) => {
  const setId = pathParam(request, 'workoutSetActivityId');
  const { workoutSetActivitiesUploads, workoutSetActivitiesFormFeedbackMetadata } = state;
  // Works on a copy, because the map in the state must not be changed in place. If nothing is
  // stored, this is an empty map.
  const metadata = new Map(workoutSetActivitiesFormFeedbackMetadata);
  // The ids come from the stored uploads, since the request names only the set. If the uploads of
  // the set were never loaded, the loop does nothing.
  for (const { id } of workoutSetActivitiesUploads?.get(setId) ?? []) metadata.delete(id);
  return {
    workoutSetActivitiesUploads: deleteEntry(workoutSetActivitiesUploads, setId),
    workoutSetActivitiesFormFeedbackMetadata: metadata,
  };
};

/**
 * Needs neither the request nor the response, because it concerns the recordings of all sets.
 */
const deletedMedia: ResponseReducer = () => ({
  workoutSetActivitiesUploads: new Map(),
  workoutSetActivitiesFormFeedbackMetadata: new Map(),
});

/** Stores the measurements of a body scan. */
const bodyMeasurement: ResponseReducer = (state, { response }) => {
  if (response.body === null) return {};
  const measurement = BodyMeasurement.read(response.body);
  // `uploadId` is what identifies a scan here, so it decides whether the measurement is already in
  // the list.
  const bodyMeasurementsList = mergeAppendingNew(
    [measurement],
    state.bodyMeasurementsList,
    ({ uploadId }) => uploadId,
  );
  return { bodyMeasurementsList };
};

/**
 * Reads feedback in the order of its use. It must be sorted here, because the data that determines
 * the order isn't stored.
 */
const feedback: Reader<readonly TriggeredFeedbackWithScore[]> = {
  // Sorts the raw entries before the codec reads them, because the values that
  // `compareTriggeredFeedback` needs are gone afterwards. Null entries are still in the list at
  // that point. `toSorted` returns a new list and leaves the response body as it was.
  read: (json) =>
    sparseList(TriggeredFeedbackWithScore).read(entriesOf(json).toSorted(compareTriggeredFeedback)),
};

/**
 * An endpoint can have one row per method, as the uploads do for 'get' and 'delete'. `ifPresent`
 * marks the responses that may lack a body and then change nothing.
 */
export const recordingRows = [
  on(
    endpoints.workoutSetActivitiesUploads,
    putUnder(
      'workoutSetActivitiesUploads',
      'workoutSetActivityId',
      sparseList(WorkoutSetActivitiesUpload),
    ),
    'get',
  ),
  on(endpoints.workoutSetActivitiesUploads, deletedUploads, 'delete'),
  on(endpoints.userMediaDeletionRequest, deletedMedia, 'post'),
  on(
    endpoints.workoutSetActivityUploadsFormFeedbackMetadata,
    putUnder('workoutSetActivitiesFormFeedbackMetadata', 'uploadId', SetWithFeedbackMetadata),
    'get',
  ),
  on(
    endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata,
    putUnder(
      'workoutSetActivitiesFrontFormFeedbackMetadata',
      'uploadId',
      ifPresent(SetWithFeedbackMetadata),
    ),
    'get',
  ),
  on(endpoints.triggeredFeedback, putUnder('feedbackBySetActivityId', 'setActivityId', feedback)),
  on(
    endpoints.bodyMeasurementImageUploads,
    replace('bodyMeasurementUploads', ifPresent(sparseList(BodyMeasurementUpload))),
    'get',
  ),
  on(endpoints.bodyMeasurement, bodyMeasurement),
];
