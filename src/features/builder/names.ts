import type { TaskContext } from '#design/hooks/taskContext.ts';
import { containsBlockedWord, looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { builderTexts } from '#l10n/builder.ts';

export const MAX_NAME = 27;

interface Refusals {
  readonly profane: string;
  /** Undefined if the text may contain contact information. */
  readonly address?: string;
}

/** Returns a function that checks a text for content that other members shouldn't read. */
const problemIn =
  ({ profane, address }: Refusals) =>
  (text: string): string | undefined => {
    if (containsBlockedWord(text)) return profane;
    return looksLikeContactInfo(text) ? address : undefined;
  };

export const problemOfWorkoutName = problemIn({
  profane: builderTexts.profaneWorkoutNameError,
  address: builderTexts.workoutNameCannotContainURLError,
});
export const problemOfWorkoutDescription = problemIn({
  profane: builderTexts.profaneWorkoutDescriptionError,
});
export const problemOfMovementDescription = problemIn({
  profane: builderTexts.profaneMovementDescriptionError,
  address: builderTexts.movementDescriptionCannotContainURLError,
});
export const problemOfProgramName = problemIn({
  profane: builderTexts.profaneProgramNameError,
  address: builderTexts.programNameCannotContainURLError,
});

const characters = new Intl.Segmenter();

/** Shortens a text without splitting an emoji. */
function cutTo(length: number, text: string): string {
  const isWithin = ({ segment, index }: Intl.SegmentData) => index + segment.length <= length;
  return Array.from(characters.segment(text))
    .filter(isWithin)
    .map(({ segment }) => segment)
    .join('');
}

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

/** Returns a title such as "Leg Day (copy)", shortened to the maximum length. */
export function titleOfCopy(title: string | undefined): string {
  if (!title) return '';
  const room = MAX_NAME - builderTexts.titleCopy('').length;
  return builderTexts.titleCopy(cutTo(room, title));
}
