import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { hasId } from '#store/changes/lists.ts';
import { setEntry } from '#store/changes/maps.ts';
import { recordSet } from '#store/changes/recordedSets.ts';
import { forgetWorkoutActivity } from '#store/changes/removals.ts';
import { endpoints } from '../endpoints.ts';
import { pathParam, requireValue } from './parts.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder } from './rows.ts';

// A workout done on the phone is uploaded in parts. Every successful response marks its part as
// uploaded, even if the body is invalid. Otherwise the part would be sent again and again.

type Part = 'skeleton' | 'complete' | 'calories' | 'heartRateData';

const sentId = ({ request }: ApiSuccess): string => requireValue(textAt(request.body, 'id'), 'id');
const activityId = ({ request }: ApiSuccess): string => pathParam(request, 'workoutActivityId');

const recorded = ({ workoutActivities }: AppState, id: string): WorkoutActivity =>
  requireValue(workoutActivities?.get(id), 'recorded workout');

const confirm =
  (part: Part, idOf: (exchange: ApiSuccess) => string): ResponseReducer =>
  (state, exchange) => {
    const id = idOf(exchange);
    const activity = recorded(state, id);
    const uploaded = change(requireValue(activity[part], part), { isUploaded: true });
    const next = change(activity, { [part]: uploaded });
    return { workoutActivities: setEntry(state.workoutActivities, id, next) };
  };

const confirmSet: ResponseReducer = (state, exchange) => {
  const { workoutSetActivities } = recorded(state, activityId(exchange));
  const set = requireValue(workoutSetActivities.find(hasId(sentId(exchange))), 'recorded set');
  return recordSet(state, change(set, { isUploaded: true }));
};

const deletedActivity: ResponseReducer = (state, { request }) =>
  forgetWorkoutActivity(state, pathParam(request, 'id'));

const uploadedParts = [
  on(endpoints.workoutActivitySkeleton, confirm('skeleton', sentId)),
  on(endpoints.workoutSetActivity, confirmSet),
  on(endpoints.workoutActivityComplete, confirm('complete', activityId)),
  on(endpoints.workoutActivityCalories, confirm('calories', activityId)),
  on(endpoints.workoutActivityHeartRateMeasurments, confirm('heartRateData', activityId)),
];

/** The status if the server already had a part of a workout: only the first response was lost. */
export const ALREADY_RECEIVED = 409;

/** True if the server already had the part of a workout that the request contains. */
export const isRepeatedPart = ({ request, response }: ApiSuccess): boolean =>
  response.statusCode === ALREADY_RECEIVED &&
  uploadedParts.some(({ endpoint }) => endpoint === request.endpoint);

export const activityRows = [
  on(endpoints.workoutActivity, putUnder('workoutActivityData', 'id', WorkoutActivityData), 'get'),
  on(endpoints.workoutActivity, deletedActivity, 'delete'),
  on(endpoints.externalActivity, deletedActivity, 'delete'),
  ...uploadedParts,
];
