import { list } from '#models/kernel/collections.ts';
import { ReportingReasonCategory } from '#models/social/member.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import { putLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { required } from './parts.ts';
import { ifPresent } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** Stores a shared workout, in the version at the time of sharing. */
const sharedWorkout: AnswerReducer = (state, { response }) => {
  if (response.body === null) return {};
  const record = SharingRecord.read(response.body);
  const workout = required(record.workoutSnapshot, 'workoutSnapshot');
  return {
    sharingRecords: putLatest(state.sharingRecords, required(record.id, 'id'), record),
    workouts: putLatest(state.workouts, required(workout.id, 'id'), workout),
  };
};

export const sharingRows = [
  on(endpoints.customWorkoutSharingRecord, sharedWorkout),
  on(
    endpoints.reportingReasonCategories,
    replace('reportingReasonCategories', ifPresent(list(ReportingReasonCategory))),
  ),
];
