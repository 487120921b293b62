import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppModal, tell, withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { findAgain } from '#features/browse/filters/filterState.ts';
import { builderTexts } from '#l10n/builder.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import type { HowCreated } from '#models/navigation/choices.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { findDailyLiftId } from '../dailyLift/dailyLiftRequests.ts';
import { readDraft } from './currentDraft.ts';
import { toWorkout } from './draftSets.ts';

function logSaved(draft: DraftWorkout, id: string | undefined, howCreated?: HowCreated): void {
  const items = draft.blocks.flatMap(({ blockItems = [] }) => blockItems);
  logAnalyticsEvent(howCreated ? 'customWorkoutCreated' : 'customWorkoutSaved', {
    customWorkoutId: id,
    customWorkoutDuration: String(durationMinutes(draft.duration) ?? 0),
    customWorkoutName: draft.title,
    description: draft.description,
    numberOfBlocks: String(draft.blocks.length),
    numberOfMoves: String(new Set(items.map(({ movement }) => movement?.id)).size),
    platform: 'Mobile',
    howCreated: howCreated && capitalizeWords(howCreated.replace(/([a-z])([A-Z])/g, '$1 $2')),
  });
}

/** Sends the draft to the cloud, and gives the id under which it is there. */
export async function saveDraft(howCreated: HowCreated): Promise<string | undefined> {
  const draft = readDraft();
  const workout = toWorkout(draft);
  const { error } = commonTexts;
  if (!workout.sets?.length) return tell(error, builderTexts.noSetsErrorMessage);
  const body = Workout.write(workout);
  const { id } = workout;
  const answer = await runWithProgressWhenOnline(async () => {
    const saved = await (id === undefined
      ? apiPost(endpoints.userWorkouts, { body })
      : apiPut(endpoints.userWorkout, { params: { id }, body }));
    // It is there by now, whether or not the new list comes.
    if (isSuccess(saved)) await apiRequest(endpoints.userWorkouts);
    return saved;
  }, withProgress);
  if (!answer) return undefined;
  if (!isSuccess(answer)) return tell(error, builderTexts.saveDraftWorkoutError);
  findAgain('customWorkouts'); // it may pass the filters now, or no more
  const savedId = id ?? textAt(answer.body, 'id') ?? '';
  logSaved(draft, savedId, id === undefined ? howCreated : undefined);
  return savedId;
}

const confirmDailyLiftUpdate = (): Promise<boolean | undefined> =>
  showAppModal<boolean>({
    title: builderTexts.updateDailyLift,
    message: builderTexts.updateDailyLiftDescription,
    buttons: [{ label: commonTexts.update, action: () => true }, { label: commonTexts.cancel }],
  });

async function putDailyLift(draft: DraftWorkout): Promise<string | undefined> {
  const id = await findDailyLiftId().catch(() => undefined); // the member is told
  if (id === undefined) return undefined;
  const body = Workout.write(change(toWorkout(draft), { id, type: 'dailyLift' }));
  const answer = await apiPut(endpoints.userWorkout, { params: { id }, body });
  return isSuccess(answer) ? id : undefined;
}

/** Makes the draft today's workout, after a question. Gives whether it is. */
export async function saveDailyLift(generatorCounter: number): Promise<boolean> {
  if (!(await confirmDailyLiftUpdate())) return false;
  const workoutId = await withProgress(() => putDailyLift(readDraft()));
  if (workoutId === undefined) {
    showAppSnackBar(builderTexts.updateDailyLiftError);
    return false;
  }
  logAnalyticsEvent('dailyLiftUpdated', {
    generatorCounter: String(generatorCounter),
    platform: 'Mobile',
    workoutId,
  });
  return true;
}
