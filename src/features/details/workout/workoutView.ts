/*
 * Derives the complete content of a workout's page from the app state and a set of ids. The
 * workout is chosen first, then the live class, and this pair is handed to the builders of the
 * actions, buttons and sections, so that they all describe the same thing. The builders of buttons
 * and sections put undefined where an entry doesn't apply and filter it out at the end, which
 * keeps the order of the page readable in one place. Data that is still loading leads to a
 * fallback, a disabled button or a placeholder, and a later call with a newer state fills it in.
 */
import { isBookmarkable } from '#features/content/isBookmarkable.ts';
import { findSignUp, isWaiting } from '#features/programs/live/liveSignUp.ts';
import type { PageForm } from '#features/programs/useProgramForm.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes, isCustomWorkout, workoutKind } from '#models/catalogue/workoutValues.ts';
import { change } from '#models/kernel/record.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import type {
  DetailsAction,
  DetailsButton,
  DetailsSection,
  DetailsView,
  FriendsOf,
} from '../DetailsView.ts';
import { programEntries } from '../program/programEntries.ts';
import {
  accessoriesSection,
  adjustmentSection,
  blocksSection,
  coachSection,
  descriptionSection,
  goalsSection,
  isPlayableOnPhone,
  musclesSection,
  neededAccessories,
  programSummarySection,
  recommendationsSection,
  volumeSection,
  workoutCard,
  workoutNumberInProgram,
} from '../workoutSections.ts';

/** The ids that identify the workout to show, and the context in which it is shown. */
export interface WorkoutArguments {
  /**
   * Its `shown` selects the variation in an adjustable program. Its `isPending` is passed on to
   * the schedule and bookmark actions and to the start and createCustom buttons.
   */
  readonly form?: PageForm | undefined;
  readonly programWorkoutId?: string | undefined;
  readonly workoutId?: string | undefined;
  /**
   * Takes precedence over the other ids when the workout is chosen, and reduces the actions and
   * the buttons to one each.
   */
  readonly sharingRecordId?: string | undefined;
  readonly liveWorkoutId?: string | undefined;
  /**
   * Wins over the workout's own programId in the lookup of the variation. The right to share and
   * the name of the blocks go by the workout's own.
   */
  readonly programId?: string | undefined;
  /** Position of the workout in the program, starting at 1. */
  readonly workoutNumber?: number | undefined;
  /**
   * Only leaves out the program summary. The schedule action and the signUp button depend on
   * `isFromSchedule` instead.
   */
  readonly isScheduled?: boolean | undefined;
  /** True if the page was opened from the schedule, which already contains the workout. */
  readonly isFromSchedule?: boolean | undefined;
  /** The tapped tile. Its accessories are shown until those of the workout are known. */
  readonly tile?: Tile | undefined;
}

/** Returns the live classes of a workout, one for each time. */
export const liveSessionsOf = (
  { liveWorkouts = [] }: AppState,
  workoutId: string | undefined,
): readonly LiveWorkout[] =>
  liveWorkouts.filter((one) => one.workoutId === workoutId && one.utcScheduledAt !== undefined);

/**
 * Finds the class by its id among those of the workout, or else takes the first of them: with the
 * classes a and b, the id c gives a. Without a liveWorkoutId the result is undefined even if the
 * workout has classes, so its normal page stays as it is. Unlike liveSessionsOf, this keeps
 * classes without a time.
 */
export function findLiveSession(
  { liveWorkouts = [] }: AppState,
  { workoutId, liveWorkoutId }: WorkoutArguments,
): LiveWorkout | undefined {
  if (liveWorkoutId === undefined) return undefined;
  const sessions = liveWorkouts.filter((one) => one.workoutId === workoutId);
  return sessions.find(({ id }) => id === liveWorkoutId) ?? sessions[0];
}

/**
 * Returns the workout to show. If it belongs to a program, returns it in the variation that the
 * page shows.
 */
export function selectWorkoutToShow(state: AppState, args: WorkoutArguments): Workout | undefined {
  const { workoutId: id = '', programWorkoutId, sharingRecordId, form, workoutNumber } = args;
  // There is no fallback to the workoutId here. Until the record has loaded, the result is
  // undefined.
  if (sharingRecordId !== undefined)
    return state.sharingRecords?.get(sharingRecordId)?.workoutSnapshot;
  const workout = selectWorkout(state, { id, programWorkoutId });
  const program = state.programs?.get(args.programId ?? workout?.programId ?? '');
  // An adjustable program can't be searched before the form says which variation is shown. Until
  // then the plain workout has to do.
  if (!program || (program.isAdjustable && !form?.shown)) return workout;
  // A given number wins over the one derived from the workout. Numbers start at 1 and indexes at
  // 0, so number 3 reads index 2. An unknown number becomes 0 and reads index -1, which holds
  // nothing, so the plain workout is returned, as it is for a number past the end.
  const number = workoutNumber ?? (workout && workoutNumberInProgram(workout, program)) ?? 0;
  return programEntries(state, program, form?.shown)[number - 1]?.workout ?? workout;
}

/** Returns properties that determine the available actions. */
function traitsOf(state: AppState, workout: Workout) {
  const isCustom = isCustomWorkout(workout.type);
  // Workouts that aren't custom are never the member's own, whatever their userId, so they don't
  // get an edit button.
  const isOwn = isCustom && workout.userId === selectSignedInMemberId(state);
  return {
    isOwn,
    /** False for workouts of other members, which can only be viewed. */
    isUsable: workout.id !== freeLiftWorkoutId && (!isCustom || isOwn || !workout.userId),
    isFirst: workoutKind(workout, state.firstWexalWorkoutIds) === 'first',
  };
}

/**
 * The order of the pushes is the order of the result. A shared workout gets nothing but its menu,
 * and a workout without an id gets no actions, because scheduling and bookmarking refer to it by
 * that id.
 */
function actionsOf(
  state: AppState,
  workout: Workout,
  args: WorkoutArguments,
  live: LiveWorkout | undefined,
): readonly DetailsAction[] {
  const { id, programId, programWorkoutId } = workout;
  const { isUsable, isFirst, isOwn } = traitsOf(state, workout);
  const { sharingRecordId, form: { isPending } = {} } = args;
  if (sharingRecordId !== undefined) return [{ kind: 'sharedWorkoutMenu', sharingRecordId, isOwn }];
  if (id === undefined) return [];
  const isOn = (flag: Parameters<typeof selectFeatureFlag>[0]) => selectFeatureFlag(flag)(state);
  const actions: DetailsAction[] = [];
  if (!live && isUsable && !isFirst && !args.isFromSchedule && !selectIsClinicAccount(state))
    actions.push({ kind: 'schedule', workoutId: id, programWorkoutId, isPending });
  // Live classes and pages of a program each have their own flag. If both apply, both flags must
  // be on. The check uses the programId of the arguments, not that of the workout.
  const areBookmarksOff =
    (live && !isOn('mobile_live_bookmarks')) ||
    (args.programId !== undefined && !isOn('mobile_program_workouts_bookmarks'));
  if (!areBookmarksOff && isBookmarkable(state, workout))
    actions.push({ kind: 'bookmark', contentId: id, type: 'workout', isPending });
  // Uses the workout's own programId, so a program's workout isn't shared as a single one even if
  // the page was opened without its program.
  const isPublic = workout.publishState === 'published' && programId === undefined;
  // A class can be shared regardless of the owner and the publish state of its workout.
  if (live) actions.push({ kind: 'shareWorkout', workout, live });
  else if (isUsable && !isFirst && isPublic) actions.push({ kind: 'shareWorkout', workout });
  return actions;
}

/**
 * Returns the button that creates a custom copy of the workout. Undefined if that isn't possible.
 * Lists leave out the sets. Until they have loaded, the button is disabled.
 */
export function createCustomButton(
  state: AppState,
  workout: Workout,
  title: string,
  { isPending }: PageForm = {},
): DetailsButton | undefined {
  const { userId, sets } = workout;
  // Compares with 0 because undefined and empty sets differ: the first may still arrive, the
  // second leave nothing to copy. The member's own workouts are excluded, as buttonsOf offers to
  // edit them.
  const isOffered =
    selectFeatureFlag('mobile_create_custom_workout_from_details')(state) &&
    userId !== selectSignedInMemberId(state) &&
    sets?.length !== 0;
  return isOffered
    ? { kind: 'createCustom', workout, title, isPending: isPending || !sets }
    : undefined;
}

/**
 * Returns at most two buttons. The start button requires that there is no live class and signUp
 * requires one, while edit is for the member's own workouts and createCustom for all others.
 */
function buttonsOf(
  state: AppState,
  workout: Workout,
  { sharingRecordId, isFromSchedule, form }: WorkoutArguments,
  live: LiveWorkout | undefined,
): readonly DetailsButton[] {
  const { id: workoutId = '', title = '' } = workout;
  if (sharingRecordId !== undefined) return [{ kind: 'addShared', sharingRecordId, workout }];
  const { isUsable, isOwn } = traitsOf(state, workout);
  const buttons: (DetailsButton | undefined)[] = [
    isUsable && !live && isPlayableOnPhone(state, workout)
      ? { kind: 'start', workout, isPending: form?.isPending }
      : undefined,
    isUsable && live && isWaiting(live) && !isFromSchedule
      ? { kind: 'signUp', live, isSignedUp: findSignUp(state, live) !== undefined }
      : undefined,
    isOwn ? { kind: 'edit', workoutId } : undefined,
    createCustomButton(state, workout, workoutId === freeLiftWorkoutId ? '' : title, form),
  ];
  // TypeScript infers from this comparison that the remaining entries are defined. With
  // `filter(Boolean)` the result would no longer fit the return type.
  return buttons.filter((one) => one !== undefined);
}

/** Returns the section with the date of the release or class, and the friends who take part. */
function newsSection(
  workout: Workout,
  live: LiveWorkout | undefined,
  friends: FriendsOf | undefined,
): DetailsSection | undefined {
  // A class without a time falls through to the release date of its workout.
  if (live?.utcScheduledAt !== undefined)
    return { kind: 'date', date: live.utcScheduledAt, isAiring: true, friends };
  const { publishState, publishedAt, type, userId } = workout;
  // A custom workout with an owner has no release, even if it is published. Without an owner it is
  // treated like one of the catalogue.
  const isReleased = publishState === 'published' && !(isCustomWorkout(type) && userId);
  if (isReleased && publishedAt !== undefined)
    return { kind: 'date', date: publishedAt, isAiring: false, friends };
  // Without a date the friends get their own section. Without friends this passes on undefined.
  return friends && { kind: 'friends', ...friends };
}

/**
 * An empty set is a valid answer and wins over the tile, because `??` only replaces null and
 * undefined.
 */
const accessoriesOf = (state: AppState, workout: Workout, { tile }: WorkoutArguments) =>
  neededAccessories(state, workout) ?? (tile?.accessories && new Set(tile.accessories));

function sectionsOf(
  state: AppState,
  workout: Workout,
  args: WorkoutArguments,
  live: LiveWorkout | undefined,
): readonly DetailsSection[] {
  const { id: workoutId, title = '', programId } = workout;
  const program = state.programs?.get(programId ?? '');
  const number = workoutNumberInProgram(workout, program);
  // Permissions that haven't loaded count as not public, so the friends are left out until then.
  const isSocial = state.userPermissions?.publicProfile === 'public' && workoutId !== undefined;
  // Needs the program as well as the number, because the number can come from the workout itself
  // before the program has loaded. Until then the title is used.
  const name =
    program && number !== undefined ? `${program.name} • ${commonTexts.workoutNum(number)}` : title;
  // loadSharedWorkoutExtras requests neither the volume nor the recommendations, so a shared
  // workout gets no volume section, and its terms take the place of the recommendations.
  const isShared = args.sharingRecordId !== undefined;
  // The order of this list is the order of the sections. The adjustment section takes an index
  // that starts at 0, so workout 3 passes 2.
  const sections: (DetailsSection | undefined)[] = [
    number === undefined ? undefined : adjustmentSection(state, program, args.form, number - 1),
    accessoriesSection(state, 'workout', accessoriesOf(state, workout, args)),
    coachSection(state, workout),
    // Lists leave out the scores, which replace the names of the goals.
    descriptionSection(state, workout.sets ? workout : change(workout, { goalIds: [] })),
    isShared ? undefined : volumeSection(state, workout),
    newsSection(workout, live, isSocial ? { workoutId, live } : undefined),
    args.isScheduled ? undefined : programSummarySection(state, args.programId),
    goalsSection('workout', workoutId ?? '', workout),
    blocksSection(state, workout, name),
    musclesSection(state, workout),
    isShared
      ? { kind: 'sharedTerms' }
      : recommendationsSection(state.workoutsRecommendations?.get(workout.id ?? '')),
  ];
  return sections.filter((one) => one !== undefined);
}

/** Returns the content of a workout's page. Undefined until the workout has loaded. */
export function workoutView(state: AppState, args: WorkoutArguments): DetailsView | undefined {
  const workout = selectWorkoutToShow(state, args);
  if (!workout) return undefined;
  const live = findLiveSession(state, args);
  // The subtitle is only set for a numbered workout of a known program, and then becomes the title
  // of the page. For a class, its own image and duration replace those of the card where it has
  // them.
  const card = workoutCard(state, workout);
  return {
    title: card.subtitle ?? card.title,
    card: live
      ? {
          ...card,
          assetId: live.assetId ?? card.assetId,
          minutes: durationMinutes(live.duration) ?? card.minutes,
          liveClass: { startsAt: live.utcScheduledAt, type: live.liveType },
        }
      : card,
    accessories: accessoriesOf(state, workout, args),
    preview: live ? undefined : workout,
    live,
    actions: actionsOf(state, workout, args, live),
    buttons: buttonsOf(state, workout, args, live),
    sections: sectionsOf(state, workout, args, live),
  };
}
