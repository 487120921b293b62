/*
 * Stores the answer for a shared workout in two maps, the sharing record under its own id and the
 * workout inside it under the workout's id, and replaces the list of reasons for reporting.
 */
import { list } from '#models/kernel/collections.ts';
import { ReportingReasonCategory } from '#models/social/member.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { requireValue } from './parts.ts';
import { ifPresent } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** Stores a shared workout, in the version at the time of sharing. */
const sharedWorkout: ResponseReducer = (state, { response }) => {
  if (response.body === null) return {};
  const record = SharingRecord.read(response.body);
  // The snapshot and both ids are required before any change is returned, so a record is never
  // stored without its workout. If one of them is missing, the whole response counts as invalid.
  const workout = requireValue(record.workoutSnapshot, 'workoutSnapshot');
  return {
    sharingRecords: setEntryAsLatest(state.sharingRecords, requireValue(record.id, 'id'), record),
    workouts: setEntryAsLatest(state.workouts, requireValue(workout.id, 'id'), workout),
  };
};

export const sharingRows = [
  on(endpoints.customWorkoutSharingRecord, sharedWorkout),
  on(
    endpoints.reportingReasonCategories,
    replace('reportingReasonCategories', ifPresent(list(ReportingReasonCategory))),
  ),
];
