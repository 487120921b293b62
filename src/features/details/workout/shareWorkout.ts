import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { buildAppShareLink } from '#features/sharing/buildAppShareLink.ts';
import { shareContentLink } from '#features/sharing/shareContentLink.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';

/** All that a member has written into a workout, for others to read. */
export function textsOf(workout: Workout): Readonly<Record<string, string>> {
  const { title, description, shortDescription, sets = [] } = workout;
  const written = Object.entries({ title, description, shortDescription });
  const ofMovements = new Set(sets.flatMap((set) => set.description?.trim() || []));
  return Object.fromEntries([
    ...written.flatMap(([name, text]) => (text?.trim() ? [[name, text] as const] : [])),
    ...Array.from(ofMovements, (text, at) => [`movementDescription${at + 1}`, text] as const),
  ]);
}

function isFlagged(answer: ApiResponse): boolean {
  const { body } = answer;
  const result = isJsonObject(body) && isJsonObject(body['result']) ? body['result'] : {};
  return isSuccess(answer) && Object.values(result).includes(true);
}

/** Why a member's own workout can't be shared: they may not share at all, or not this one. */
export type Refusal = 'disabled' | 'flagged';

const isSharingDisabled = (): boolean =>
  selectFromStore(selectSignedInMember)?.sharingCustomWorkoutsDisabled === true;

interface SharingAnswers {
  readonly onRefused: (refusal: Refusal) => void;
  readonly onShared?: () => void;
}

interface Published {
  readonly link?: string | undefined;
  readonly refusal?: Refusal;
}

/** The link to a copy of the member's own workout, as it is now. */
async function publishOwn(workout: Workout): Promise<Published> {
  await apiRequest(endpoints.userInfo);
  if (isSharingDisabled()) return { refusal: 'disabled' };
  if (isFlagged(await apiPost(endpoints.textModeration, { body: { input: textsOf(workout) } })))
    return { refusal: 'flagged' };
  const userId = selectFromStore(selectSignedInMember)?.id ?? '';
  const params = { userId, userWorkoutId: workout.id ?? '' };
  const answer = await apiPost(endpoints.shareWorkout, { params });
  if (answer.statusCode === 400 && !answer.isLocal) return { refusal: 'flagged' };
  return isSuccess(answer) ? { link: SharingRecord.read(answer.body).deepLinkUrl } : {};
}

/** Lets the member send a workout to others, unless it is one that they may not share. */
export async function shareWorkout(
  workout: Workout,
  live: LiveWorkout | undefined,
): Promise<Refusal | 'shared' | undefined> {
  const { id = '', title = '', type, userId } = workout;
  const isOwn = type === 'custom' && userId !== undefined;
  const { link, refusal }: Published = isOwn
    ? await withProgress(() => publishOwn(workout))
    : { link: buildAppShareLink(['workoutDetails', id, ...(live ? [live.id] : [])], undefined) };
  if (refusal) return refusal;
  const failure = detailsTexts.failedToShareWorkout;
  if (link === undefined) {
    showAppSnackBar(failure);
    return undefined;
  }
  const isShared = await shareContentLink({
    link,
    title,
    place: detailsTexts.workoutDetails,
    engagement: 'workoutShared',
    success: detailsTexts.workoutHasBeenShared,
    failure,
  });
  return isShared ? 'shared' : undefined;
}

export const shareWorkoutWhenOnline = (
  workout: Workout,
  live: LiveWorkout | undefined,
  { onRefused, onShared }: SharingAnswers,
): void =>
  runWhenOnline(
    () =>
      void shareWorkout(workout, live).then((outcome) => {
        if (outcome === 'shared') onShared?.();
        else if (outcome) onRefused(outcome);
      }),
  );
