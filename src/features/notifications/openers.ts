/*
 * Opens pages for notifications whose payload has to be checked, converted or completed first.
 * Simple openers read their ids and navigate at once. Those that may need the server use
 * `runTask`: loading goes through `context.load`, and navigation through `context.go`, so that a
 * load the member has left doesn't open a page later. Programs and achievements are read from the
 * store after loading, not from the response.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { openAchievementDetails } from '#features/achievements/openAchievementDetails.ts';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import { openProgramWorkoutPager } from '#features/details/openProgramWorkoutPager.ts';
import { loadForm, loadVariation } from '#features/programs/formRequests.ts';
import type { AppState } from '#models/AppState.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import { now } from '#models/kernel/dateTime.ts';
import { textAt } from '#models/kernel/json.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { currentStack, isPageOpen } from '#navigation/currentStack.ts';
import { goTo, openAgain, openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectHasDoneMovement } from '#store/selectors.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { Payload } from './payload.ts';
import { eventDateIn, monthIn } from './payload.ts';

// Functions that open the page for a notification, if that takes more than a route name. They do
// nothing if the notification lacks required data.

const log = namedLogger('DeepLink');
const breadcrumbs: EventBreadcrumbs = { fromWherePage: 'Push Notification' };
/**
 * Routes take the breadcrumbs wrapped in `extra`, while the functions that open a summary or a
 * program get them directly.
 */
const extra = { breadcrumbs };
/**
 * Read at each call, because the member can change between notifications. Undefined if nobody is
 * signed in.
 */
const memberId = () => selectFromStore(selectSignedInMemberId);

/** Loads the workout id for a summary, for notifications that don't contain it. */
async function loadWorkoutId(userId: string, id: string): Promise<string | undefined> {
  const response = await apiRequest(endpoints.workoutSummary, { params: { userId, id } });
  return textAt(assertSuccess(response).body, 'workoutId');
}

/**
 * Opens a workout summary above the activity tab, or above the workout that the member is building.
 */
export async function openSummary(of: Payload): Promise<void> {
  const workoutHistoryId = of('workoutSummaryId');
  const userId = memberId();
  if (workoutHistoryId === undefined || userId === undefined) return;
  // While a workout is being built, the tab must not change, or the draft would no longer lie
  // below the summary.
  if (!isPageOpen('workoutDraft')) {
    const headers = { 'pg-limit': '100', 'pg-offset': '0' };
    // This must be checked before the tab is opened, as the condition would hold every time
    // afterwards. The list isn't awaited, so the summary doesn't have to wait for it.
    if (currentStack().tabs.current === 'activity')
      void apiRequest(endpoints.workoutSummaries, { params: { userId }, headers });
    openHomeTab('activity');
  }
  await runTask(async (context) => {
    // The server is asked only if the payload has no workout id.
    const workoutId =
      of('workoutId') ?? (await context.load(() => loadWorkoutId(userId, workoutHistoryId)));
    if (workoutId !== undefined)
      context.go(() => openWorkoutSummary({ workoutHistoryId, workoutId, userId }, breadcrumbs));
  });
}

export function openMonthlyReview(of: Payload): void {
  // The date "12/1/31/2023" gives month 12 of 2023. An invalid or missing date is logged and no
  // page opens.
  const month = monthIn(of('date'));
  if (month) openAgain('monthlyReview', month);
  else log.error(`Payload for Monthly Review was incorrect: ${of('date')}`);
}

/**
 * The second parameter is meant for live classes. The table of destinations therefore wraps this
 * function, so that a caller can pass nothing but the payload.
 */
export function openWorkout(of: Payload, liveWorkoutId?: string): void {
  const workoutId = of('workoutId');
  if (workoutId === undefined) return;
  goTo('workoutDetails', {
    workoutId,
    liveWorkoutId,
    fromDynamicLink: true,
    fullScreenDialog: true,
    extra,
  });
}

/** Opens a live class, unless it has already started. */
export function openLiveClass(of: Payload): void {
  const [session, date] = [of('studioLiveSessionId'), eventDateIn(of('eventDate') ?? '')];
  // A class that starts at this very moment still opens. `openWorkout` additionally requires a
  // `workoutId`.
  if (session !== undefined && date !== undefined && date >= now()) openWorkout(of, session);
}

export function openProgram(of: Payload): void {
  const programId = of('programId');
  if (programId === undefined) return;
  goTo('programDetails', { programId, fromDynamicLink: true, fullScreenDialog: true, extra });
}

/**
 * Loads a program and, if the notification names one, a variation of a workout. The program is then
 * loaded with the adjustments of the variation instead of the member's.
 */
async function loadProgramWorkout(programId: string, of: Payload) {
  // A failure is ignored only if the payload also has a `workoutId`. Otherwise nothing would tell
  // which workout to show, so the error goes on to the caller.
  const variation = await loadVariation(of('programWorkoutId')).catch((error: unknown) => {
    if (of('workoutId') === undefined) throw error;
    return undefined; // the workout can also open in the member's variation
  });
  // Has to wait for the variation, whose adjustments are part of this request. Without a variation
  // they are undefined.
  const response = await loadForm(programId, variation?.adjustmentItemIds);
  const program = selectFromStore((state) => state.programs?.get(programId));
  // A program in the store is good enough even if the request failed. Without one, a failed
  // response throws here, and a successful one leaves `program` undefined, which the caller
  // handles.
  if (!program) assertSuccess(response);
  return { program, variation };
}

/**
 * Opens a program at one of its workouts. The notification contains `workoutId` or
 * `programWorkoutId`.
 */
export async function openProgramWorkout(of: Payload): Promise<void> {
  const programId = of('programId');
  // One of the two workout ids is enough, but the program id is required.
  if (programId === undefined || (of('workoutId') ?? of('programWorkoutId')) === undefined) return;
  await runTask(async (context) => {
    const { program, variation } = await context.load(() => loadProgramWorkout(programId, of));
    if (!program) return;
    // The payload's own workout id takes precedence over that of the variation.
    const workoutId = of('workoutId') ?? variation?.workoutId ?? '';
    // The position counts from 0 in the program as it applies with its adjustments. It is -1 if
    // the workout isn't among them.
    const index = effectiveWorkoutIds(program).indexOf(workoutId);
    const adjustmentIds = variation?.adjustmentItemIds;
    // The adjustments are handed on so that the pager shows the same variation that was loaded.
    context.go(() => openProgramWorkoutPager(program, index, { breadcrumbs, adjustmentIds }));
  });
}

export function openMovement(of: Payload): void {
  const movementId = of('movementId') ?? '';
  // The whole state is read once, so the check and the selector below work on the same snapshot.
  const state = selectFromStore((all) => all);
  if (!state.movements?.has(movementId)) return;
  goTo('aboutMovement', { movementId, linkToHistory: selectHasDoneMovement(state, movementId) });
}

export function openCoach(of: Payload): void {
  const coachId = of('coachId') ?? '';
  // Does nothing if the coaches aren't in the store yet or the id is unknown.
  if (selectFromStore((state) => state.coaches)?.has(coachId)) goTo('coachProfile', { coachId });
}

/**
 * Builds a selector for one id. It looks only at completed achievements and gives undefined before
 * the categories are loaded.
 */
const achievementWith = (id: string) => (state: AppState) =>
  state.achievementCategories
    ?.flatMap(({ completedAchievements }) => completedAchievements)
    .find(({ achievementId }) => achievementId === id);

export async function openAchievement(of: Payload): Promise<void> {
  const [id, userId] = [of('achievementId'), memberId()];
  if (id === undefined || userId === undefined) return;
  const find = () => selectFromStore(achievementWith(id));
  await runTask(async (context) => {
    // Loads only if the achievement isn't in the store yet. The response itself is unused: the
    // store is searched again below, and nothing opens if the achievement is still missing there.
    if (!find())
      await context.load(() => apiRequest(endpoints.achievementCategories, { params: { userId } }));
    const achievement = find();
    if (achievement)
      context.go(() => openAchievementDetails([achievement], { fullScreenDialog: true }));
  });
}
