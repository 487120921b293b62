import type { Here } from '#design/screen/here.ts';
import { containsBlockedWord, looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { builderTexts } from '#l10n/builder.ts';

export const LONGEST_NAME = 27;

interface Refusals {
  readonly profane: string;
  /** Without it an address is no reason. */
  readonly address?: string;
}

/** Why others should not read what a member has written. */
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

/** As much of a text as there is room for: an emoji is there as a whole, or not at all. */
function cutTo(length: number, text: string): string {
  const isWithin = ({ segment, index }: Intl.SegmentData) => index + segment.length <= length;
  return Array.from(characters.segment(text))
    .filter(isWithin)
    .map(({ segment }) => segment)
    .join('');
}

/** Asks for the name of a workout: nothing if the member thinks better of it. */
export const askForWorkoutName = (here: Here, initialText = ''): Promise<string | undefined> =>
  here.ask({
    title: builderTexts.nameYourWorkout,
    input: {
      initialText: cutTo(LONGEST_NAME, initialText),
      placeholder: builderTexts.myCustomWorkout,
      semanticLabel: builderTexts.workoutName,
      maxLength: LONGEST_NAME,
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

export const askForProgramName = (here: Here): Promise<string | undefined> =>
  here.ask({
    title: builderTexts.nameYourProgram,
    input: {
      placeholder: builderTexts.myCustomProgram,
      semanticLabel: builderTexts.programName,
      maxLength: LONGEST_NAME,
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

/** "Leg Day (copy)", cut so that it is still a name. */
export function titleOfCopy(title: string | undefined): string {
  if (!title) return '';
  const room = LONGEST_NAME - builderTexts.titleCopy('').length;
  return builderTexts.titleCopy(cutTo(room, title));
}
