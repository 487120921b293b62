import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';

export const SHORT_DATE = 'M/d/y';

/** Returns the date on which the workout was created or added, and its duration. */
export function workoutFacts({ publishedAt, isImported, duration }: Workout) {
  const dateText = isImported ? builderTexts.addedAtDate : builderTexts.createdAtDate;
  return [
    publishedAt === undefined ? undefined : dateText(formatDate(publishedAt, SHORT_DATE)),
    duration === undefined ? undefined : commonTexts.minutes(durationMinutes(duration)),
  ];
}
