/*
 * Builds the analytics properties of a program that the member leaves or switches from, and logs
 * them with the reason. Most values come from the enrollment itself. The store adds the names of
 * coaches and goals and the publishing date. Numbers are sent as strings.
 */
import { namesOf } from '#features/content/contentProperties.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { AppState } from '#models/AppState.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { between, days, now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Returns the properties of an ended program for analytics. */
const propertiesOf = (enrollment: ProgramEnrollment) => (state: AppState) => {
  // `enrollmentDuration` counts full days and drops the rest: 47 hours after the start it is "1".
  const { id, programId, programName, startTimestamp } = enrollment;
  // The program may be absent from the store. Then the list of coach ids is empty and
  // `publishedAt` is undefined, but the event is still logged.
  const program = state.programs?.get(programId);
  const coachIds = program?.workouts?.map(({ coachId }) => coachId) ?? [];
  return {
    coach: namesOf(state.coaches, coachIds),
    goal: namesOf(state.goals, enrollment.goalIds),
    level: enrollment.level,
    numberOfWorkouts: String(enrollment.workoutGoalCount),
    numberOfWorkoutsCompleted: String(enrollment.workoutCount),
    programCadence: String(enrollment.workoutsPerWeek),
    programDuration: commonTexts.numWeeks(enrollment.weeks),
    programId,
    programName,
    publishedAt: program?.publishedAt && formatDate(program.publishedAt),
    joinDate: formatDate(startTimestamp),
    enrollmentDuration: String(Math.trunc(between(startTimestamp, now()) / days(1))),
    enrolledInProgram: programName,
    programEnrollmentId: id,
  };
};

/** Logs the end of a program. The reason is `switching` if the member joins another one. */
export const logProgramEnded = (
  enrollment: ProgramEnrollment,
  reason: 'leaving' | 'switching',
): void =>
  logAnalyticsEvent('programEnded', { reason, ...selectFromStore(propertiesOf(enrollment)) });
