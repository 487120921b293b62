/*
 * Checks texts that members write for workouts, movements and programs, and asks for names in a
 * dialog. A shared function turns a set of refusal messages into a checker, which returns the
 * message to show or undefined if it finds nothing to refuse. Both dialogs give such a checker to
 * their input field and resolve with the trimmed text.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { containsBlockedWord, looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { cutTo, MAX_NAME } from '#features/workoutDraft/workoutName.ts';
import { builderTexts } from '#l10n/builder.ts';

interface Refusals {
  readonly profane: string;
  /** Undefined if the text may contain contact information. */
  readonly url?: string;
}

/** Returns a function that checks a text for content that other members shouldn't read. */
const problemIn =
  ({ profane, url }: Refusals) =>
  (text: string): string | undefined => {
    // Blocked words are tested first, so a text with both problems gets the `profane` message.
    if (containsBlockedWord(text)) return profane;
    // Without a `url` message this gives undefined even for contact information, so the text
    // passes.
    return looksLikeContactInfo(text) ? url : undefined;
  };

export const problemOfWorkoutName = problemIn({
  profane: builderTexts.profaneWorkoutNameError,
  url: builderTexts.workoutNameCannotContainURLError,
});
/**
 * Leaves out `url`, so a description such as one with a web address is accepted here, while the
 * three other checkers refuse it.
 */
export const problemOfWorkoutDescription = problemIn({
  profane: builderTexts.profaneWorkoutDescriptionError,
});
export const problemOfMovementDescription = problemIn({
  profane: builderTexts.profaneMovementDescriptionError,
  url: builderTexts.movementDescriptionCannotContainURLError,
});
export const problemOfProgramName = problemIn({
  profane: builderTexts.profaneProgramNameError,
  url: builderTexts.programNameCannotContainURLError,
});

/** Asks for the name of a workout. Undefined if the member cancels. */
export const askForWorkoutName = (
  context: TaskContext,
  initialText = '',
): Promise<string | undefined> =>
  context.showModal({
    title: builderTexts.nameYourWorkout,
    input: {
      initialText: cutTo(MAX_NAME, initialText),
      placeholder: builderTexts.myCustomWorkout,
      semanticLabel: builderTexts.workoutName,
      maxLength: MAX_NAME,
      problemOf: problemOfWorkoutName,
      testKey: 'e2e:name-workout-text-field',
    },
    buttons: [
      {
        label: builderTexts.create,
        action: (typed) => typed.trim(),
        testKey: 'e2e:name-workout-submit',
      },
    ],
  });

/**
 * Takes no initial text, so nothing has to be cut to `MAX_NAME` before the dialog opens.
 */
export const askForProgramName = (context: TaskContext): Promise<string | undefined> =>
  context.showModal({
    title: builderTexts.nameYourProgram,
    input: {
      placeholder: builderTexts.myCustomProgram,
      semanticLabel: builderTexts.programName,
      maxLength: MAX_NAME,
      autoCapitalize: 'words',
      problemOf: problemOfProgramName,
      testKey: 'e2e:name-program-text-field',
    },
    buttons: [
      {
        label: builderTexts.create,
        action: (typed) => typed.trim(),
        testKey: 'e2e:name-workout-submit',
      },
    ],
  });
