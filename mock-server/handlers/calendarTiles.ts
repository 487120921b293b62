/*
 * Converts workouts, history entries and plans into the tiles of the calendar. Tiles for workouts
 * still to be done go through tileOf, which copies the workout's fields and lets the caller
 * override them; planTile uses it after finding the workout and type of a plan. Tiles for finished
 * workouts are built by summaryTile from the recorded history instead, so they don't need the
 * workout to exist in the catalogue. Both kinds get the details of a program from programData.
 */
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import type { ContentTileType } from '#models/catalogue/tile.ts';
import { ContentTile, TileWorkoutSummaryData } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { adjusted, withVariation } from '../data/catalogue/programs.ts';
import type { MockDatabase } from '../data/database.ts';
import type { Enrollment, Member, Plan } from '../data/members/member.ts';
import { utilizationOf } from './muscles.ts';

/**
 * The extra fields are spread last, so they replace those of the workout. Live workouts depend on
 * this to show their own image and duration.
 */
export const tileOf = (type: ContentTileType, workout: Workout, more: Partial<ContentTile> = {}) =>
  ContentTile.make({
    type,
    workoutId: workout.id,
    title: workout.title,
    assetId: workout.assetId,
    duration: workout.duration,
    level: workout.level,
    targetArea: workout.targetArea,
    trainingTypeIds: workout.trainingTypeIds,
    coachId: workout.coachId,
    mobileFriendly: workout.mobileFriendly,
    completed: false,
    ...more,
  });

/** Returns the data of the program for the tile of one of its workouts. */
export function programData(
  { catalogue }: MockDatabase,
  workout: Workout,
  enrollment: Enrollment | undefined,
  programWorkoutId?: string,
): ProgramWorkoutsData | undefined {
  const program =
    workout.programId === undefined ? undefined : catalogue.program(workout.programId);
  // Applies to workouts outside a program, and to those whose program isn't in the catalogue. The
  // tile then has no program data.
  if (!program) return undefined;
  // A program workout can have several variations. All of them are sent, and the adjustment of the
  // enrollment determines the chosen one. Without an enrollment, the adjustment is empty.
  const variations = catalogue.programWorkouts.filter(({ workoutId }) => workoutId === workout.id);
  const [chosen] = adjusted(variations, enrollment?.adjustment ?? []);
  // A given programWorkoutId wins over the chosen variation. Thus a summary or a plan keeps the
  // variation it was made with, even if the enrollment has a different adjustment now.
  return ProgramWorkoutsData.make({
    programName: program.name,
    programId: program.id,
    programDay: workout.programDay,
    weeks: program.weeks,
    workoutsPerWeek: program.workoutsPerWeek,
    workoutNumber: workout.workoutNumber,
    isAdjustable: program.isAdjustable,
    programEnrollmentId: enrollment?.id,
    programEnrollmentStatus: enrollment?.status,
    programWorkoutId: programWorkoutId ?? chosen?.id,
    programWorkoutVariations: variations,
  });
}

/**
 * The first match wins, so the order matters: a live workout within a program becomes
 * 'programWorkoutSummary', not 'liveWorkoutSummary'. Types without a case of their own end as
 * 'workoutSummary'.
 */
function summaryTypeOf({ isInProgram, workoutType, liveType }: WorkoutHistory): ContentTileType {
  if (isInProgram) return 'programWorkoutSummary';
  if (liveType === 'live' || liveType === 'encore') return 'liveWorkoutSummary';
  if (workoutType === 'dailyLift') return 'dailyLiftWorkoutSummary';
  return workoutType === 'custom' ? 'customWorkoutSummary' : 'workoutSummary';
}

export function summaryTile(
  db: MockDatabase,
  member: Member,
  history: WorkoutHistory,
): ContentTile {
  const movementIds = history.movementSets?.map(({ movementId }) => movementId) ?? [];
  // The workout may be missing, for instance if it isn't part of the catalogue. Then only the
  // coach and the program data are left out, because the other fields come from the history.
  const workout = db.catalogue.workout(history.workoutId);
  const enrollment = member.enrollments.find(({ id }) => id === history.programEnrollmentId);
  return ContentTile.make({
    type: summaryTypeOf(history),
    workoutId: history.workoutId,
    title: history.name,
    assetId: history.assetId,
    duration: history.totalDuration,
    level: history.level,
    targetArea: history.targetArea,
    trainingTypeIds: history.trainingTypeIds,
    coachId: workout?.coachId,
    completed: true,
    studioLiveSessionId: history.studioLiveId,
    liveType: history.liveType,
    utcScheduledAt: history.liveScheduledAt,
    programWorkoutsData: workout && programData(db, workout, enrollment, history.programWorkoutId),
    programEnrollmentId: history.programEnrollmentId,
    workoutSummaryData: TileWorkoutSummaryData.make({
      workoutActivityId: history.id,
      duration: history.totalDuration,
      volume: history.totalVolume,
      work: history.totalWork,
      muscleUtilization: utilizationOf(movementIds, db.catalogue),
    }),
  });
}

/** Returns the tile of a planned workout. Undefined if the workout no longer exists. */
export function planTile(db: MockDatabase, member: Member, { signUp, programWorkoutId }: Plan) {
  const { catalogue } = db;
  const variation = catalogue.programWorkouts.find(({ id }) => id === programWorkoutId);
  // The variation determines the workout if there is one. The workout id of the sign-up is only
  // used without it.
  const id = variation?.workoutId ?? signUp.workoutId ?? '';
  const own = member.customWorkouts.find((workout) => workout.id === id);
  // The catalogue is searched first, and the member's own workouts fill in for ids that it doesn't
  // contain.
  const workout = catalogue.workout(id) ?? own;
  if (!workout) return undefined;
  const live = catalogue.live.find((one) => one.id === signUp.studioLiveSessionId);
  // Live comes first: a live session of a program workout gets the type 'liveWorkout', but still
  // carries the program data below.
  const type = live
    ? 'liveWorkout'
    : variation
      ? 'programWorkout'
      : own
        ? 'customWorkout'
        : 'workout';
  // The variation is applied before the tile is built. The fields of a live session come last,
  // since they have to replace the image and duration of the workout. Without a session, the
  // spread adds nothing.
  return tileOf(type, variation ? withVariation(workout, variation) : workout, {
    workoutSignupId: signUp.id,
    programWorkoutsData: variation && programData(db, workout, undefined, variation.id),
    ...(live && {
      studioLiveSessionId: live.id,
      liveType: live.liveType,
      utcScheduledAt: live.utcScheduledAt,
      assetId: live.assetId,
      duration: live.duration,
    }),
  });
}
