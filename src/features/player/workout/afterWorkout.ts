import type { TaskContext } from '#design/hooks/taskContext.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { saveSettings } from '#features/profile/saveSeenFlag.ts';
import { logProgramJoined, saveJoining } from '#features/programs/joinProgram.ts';
import { chooseAudience } from '#features/social/activity/audience.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { playerTexts } from '#l10n/player.ts';
import type { AppState } from '#models/AppState.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { MobilePlayerExtra } from '#models/navigation/extras.ts';
import { NEW_MEMBER_CHALLENGE } from '#models/schedule/challenge.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectFormOf } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment, selectIsClinicAccount } from '#store/selectors.ts';

/**
 * Returns the program of a workout if it should be offered to the member: they are in no program,
 * and this one has more workouts.
 */
export function selectProgramToJoin(
  state: AppState,
  { programId = '', workoutNumber }: Workout,
): Program | undefined {
  const { programs, enrolledInProgram, userSettings } = state;
  if (enrolledInProgram || selectIsClinicAccount(state)) return undefined;
  if (userSettings?.joinProgramPromptEnabled === false) return undefined;
  const program = programs?.get(programId);
  const count = program?.programWorkouts?.length ?? 0;
  return workoutNumber !== undefined && workoutNumber < count ? program : undefined;
}

export const withoutArticle = (name: string): string => name.replace(/^(?:The|An?) /, '');

/** Offers the program. Returns true if the member has joined. */
async function offerProgram(
  { showModal }: TaskContext,
  program: Program,
  workout: Workout,
): Promise<boolean> {
  let isLastOffer = false;
  const hasJoined = await showModal<boolean>({
    title: playerTexts.enrollInProgramDialogTitle(
      workout.workoutNumber!,
      program.programWorkouts?.length ?? 0,
    ),
    message: playerTexts.enrollInProgramDialogDescription(withoutArticle(program.name)),
    buttons: [
      {
        label: playerTexts.join,
        action: () =>
          saveJoining(
            program,
            selectFromStore((state) => selectFormOf(state, workout)),
          ).then(
            (refusal) => {
              if (refusal) showAppSnackBar(refusal);
              return true;
            },
            () => false,
          ),
      },
      { label: commonTexts.notNow },
    ],
    onDoNotShowAgain: (isChosen) => (isLastOffer = isChosen),
  });
  if (isLastOffer) void saveSettings({ joinProgramPromptEnabled: false });
  if (hasJoined === false) showAppSnackBar(detailsTexts.joinProgramDialogError);
  return hasJoined ?? false;
}

async function askForFeedback(context: TaskContext, workoutActivityId: string): Promise<void> {
  await context.goTo('workoutFeedback', { workoutActivityId, fullScreenDialog: true });
  const challenges = selectFromStore((state) => state.availableChallenges);
  if (challenges?.some(({ id }) => id === NEW_MEMBER_CHALLENGE))
    context.goTo('newMemberChallengePrompt', {});
}

/**
 * Opens the activity tab after a saved workout, and asks for feedback. Offers the workout's program
 * first.
 */
export async function continueAfterWorkout(
  context: TaskContext,
  { workout, entrySource: breadcrumbs }: MobilePlayerExtra,
  workoutActivityId: string,
): Promise<void> {
  const program = selectFromStore((state) => selectProgramToJoin(state, workout));
  const hasJoined = program && (await offerProgram(context, program, workout));
  if (hasJoined) logProgramJoined(program, { fromWhere: 'Mobile Player', breadcrumbs });
  context.go(() => {
    chooseAudience('onlyYou');
    openHomeTab('activity');
    document.querySelector('#tab-activity main')?.scrollTo({ top: 0 }); // shows the new workout
  });
  context.close(); // closes the player even if it is covered
  if (workout.type !== 'custom') void askForFeedback(context, workoutActivityId);
  const enrollment = selectFromStore(selectCurrentEnrollment);
  if (hasJoined && enrollment) context.goTo('cadence', { programEnrollmentId: enrollment.id });
}
