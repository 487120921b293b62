import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { hasId } from '#store/changes/lists.ts';
import { putEntry } from '#store/changes/maps.ts';
import { recordSet } from '#store/changes/recordedSets.ts';
import { forgetWorkoutActivity } from '#store/changes/removals.ts';
import { endpoints } from '../endpoints.ts';
import { param, required } from './parts.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putUnder } from './rows.ts';

// A workout done on the phone is uploaded in parts. Every successful response marks its part as
// uploaded, even if the body is invalid. Otherwise the part would be sent again and again.

type Part = 'skeleton' | 'complete' | 'calories' | 'heartRateData';

const sentId = ({ request }: ApiSuccess): string => required(textAt(request.body, 'id'), 'id');
const activityId = ({ request }: ApiSuccess): string => param(request, 'workoutActivityId');

const recorded = ({ workoutActivities }: AppState, id: string): WorkoutActivity =>
  required(workoutActivities?.get(id), 'a recorded workout');

const confirm =
  (part: Part, idOf: (answer: ApiSuccess) => string): AnswerReducer =>
  (state, answer) => {
    const id = idOf(answer);
    const activity = recorded(state, id);
    const uploaded = change(required(activity[part], part), { isUploaded: true });
    const next = change(activity, { [part]: uploaded });
    return { workoutActivities: putEntry(state.workoutActivities, id, next) };
  };

const confirmSet: AnswerReducer = (state, answer) => {
  const { workoutSetActivities } = recorded(state, activityId(answer));
  const set = required(workoutSetActivities.find(hasId(sentId(answer))), 'a recorded set');
  return recordSet(state, change(set, { isUploaded: true }));
};

const deletedActivity: AnswerReducer = (state, { request }) =>
  forgetWorkoutActivity(state, param(request, 'id'));

export const activityRows = [
  on(endpoints.workoutActivity, putUnder('workoutActivityData', 'id', WorkoutActivityData), 'get'),
  on(endpoints.workoutActivity, deletedActivity, 'delete'),
  on(endpoints.workoutActivitySkeleton, confirm('skeleton', sentId)),
  on(endpoints.workoutSetActivity, confirmSet),
  on(endpoints.workoutActivityComplete, confirm('complete', activityId)),
  on(endpoints.workoutActivityCalories, confirm('calories', activityId)),
  on(endpoints.workoutActivityHeartRateMeasurments, confirm('heartRateData', activityId)),
];
