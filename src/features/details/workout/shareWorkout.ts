/*
 * Turns a workout into a link and opens the share dialog for it. A custom workout is first checked
 * and published on the server, which supplies the link, while for other workouts the link is built
 * from their ids. A ban is returned as a value so that the caller can explain it, whereas other
 * failures are thrown with a message for the member.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, isSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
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

/** Returns all texts in a workout that the member has written, to check them before sharing. */
function textsOf(workout: Workout): Readonly<Record<string, string>> {
  const { title, description, shortDescription, sets = [] } = workout;
  const written = Object.entries({ title, description, shortDescription });
  // Blank descriptions are dropped and repeated ones sent once. Sets with 'Slow', '', 'Slow' and
  // 'Hold' give movementDescription1 'Slow' and movementDescription2 'Hold'.
  const ofMovements = new Set(sets.flatMap((set) => set.description?.trim() || []));
  return Object.fromEntries([
    ...written.flatMap(([name, text]) => (text?.trim() ? [[name, text] as const] : [])),
    ...Array.from(ofMovements, (text, index) => [`movementDescription${index + 1}`, text] as const),
  ]);
}

function isFlagged(response: ApiResponse): boolean {
  const { body } = response;
  const result = isJsonObject(body) && isJsonObject(body['result']) ? body['result'] : {};
  // One category set to true is enough, so a result like { a: false, b: true } flags the workout.
  return isSuccess(response) && Object.values(result).includes(true);
}

/**
 * The reason why a custom workout can't be shared: sharing is disabled for the member, or the text
 * moderation has flagged the workout.
 */
type SharingBan = 'disabled' | 'flagged';

const isSharingDisabled = (): boolean =>
  selectFromStore(selectSignedInMember)?.sharingCustomWorkoutsDisabled === true;

interface Published {
  readonly link?: string | undefined;
  readonly ban?: SharingBan;
}

/** Shares a copy of a custom workout, and returns its link. */
async function publishOwn(workout: Workout): Promise<Published> {
  // Refreshes the member in the store first, because the check on the next line reads the flag
  // from there and could otherwise use an old value.
  await apiRequest(endpoints.userInfo);
  if (isSharingDisabled()) return { ban: 'disabled' };
  if (isFlagged(await apiPost(endpoints.textModeration, { body: { input: textsOf(workout) } })))
    return { ban: 'flagged' };
  const userId = selectFromStore(selectSignedInMember)?.id ?? '';
  const params = { userId, userWorkoutId: workout.id ?? '' };
  const response = await apiPost(endpoints.shareWorkout, { params });
  // A 400 from the server itself counts as a refusal of the content. One marked as local goes on
  // to assertSuccess instead.
  if (response.statusCode === 400 && !response.isLocal) return { ban: 'flagged' };
  return { link: SharingRecord.read(assertSuccess(response).body).deepLinkUrl };
}

/** Opens the share dialog for a workout, or returns the reason why it can't be shared. */
export async function shareWorkout(
  context: TaskContext,
  workout: Workout,
  live?: LiveWorkout,
): Promise<SharingBan | undefined> {
  const { id = '', title = '', type, userId } = workout;
  const failure = detailsTexts.failedToShareWorkout;
  const isOwn = type === 'custom' && userId !== undefined;
  // For a workout w in live session s, the path is ['workoutDetails', w, s]. Without a session it
  // ends after w.
  const { link, ban }: Published = isOwn
    ? await context.load(() => publishOwn(workout)).catch(withErrorMessage(failure))
    : { link: buildAppShareLink(['workoutDetails', id, ...(live ? [live.id] : [])], undefined) };
  if (ban) return ban;
  // Publishing can succeed without a link in the reply, and then there is nothing to share.
  if (link === undefined) throw new UserFacingError(failure);
  await shareContentLink(context, {
    link,
    title,
    place: detailsTexts.workoutDetails,
    engagement: 'workoutShared',
    success: detailsTexts.workoutHasBeenShared,
    failure,
  });
  return undefined;
}
