/*
 * Replaces today's workout on the server with the draft from the builder, once the member has
 * agreed. The steps are strictly in order: confirm, save, log. Declining or a failed request
 * throws, so the event is logged only for an update that went through.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPut } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { TaskCanceledError } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import { readDraft } from '#features/workoutDraft/currentDraft.ts';
import { toWorkout } from '#features/workoutDraft/draftSets.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { findDailyLiftId } from './dailyLiftRequests.ts';

async function putDailyLift(draft: DraftWorkout): Promise<string> {
  // Looked up again without the cache instead of taken from the draft, so the update goes to the
  // workout that is today's at this moment.
  const id = await findDailyLiftId();
  if (id === undefined) throw new UserFacingError(builderTexts.updateDailyLiftError);
  // The id and type are set last and override those of the draft, so the body agrees with the id
  // in the request's path.
  const body = Workout.write(change(toWorkout(draft), { id, type: 'dailyLift' }));
  assertSuccess(await apiPut(endpoints.userWorkout, { params: { id }, body }));
  return id;
}

/** Replaces today's workout with the draft. Ends the task if the member doesn't confirm. */
export async function saveDailyLift(context: TaskContext, generatorCounter: number): Promise<void> {
  const isSure = await context.showModal<boolean>({
    title: builderTexts.updateDailyLift,
    message: builderTexts.updateDailyLiftDescription,
    buttons: [{ label: commonTexts.update, action: () => true }, { label: commonTexts.cancel }],
  });
  // Throwing instead of returning keeps the caller from taking a declined update for a finished
  // one.
  if (!isSure) throw new TaskCanceledError();
  // The draft is read inside the callback, when saving starts, not when the dialog opens.
  const workoutId = await context
    .save(() => putDailyLift(readDraft()), { mustStay: true })
    .catch(withErrorMessage(builderTexts.updateDailyLiftError));
  logAnalyticsEvent('dailyLiftUpdated', {
    generatorCounter: String(generatorCounter),
    platform: 'Mobile',
    workoutId,
  });
}
