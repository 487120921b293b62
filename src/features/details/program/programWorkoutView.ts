/*
 * Derives what the pages of a program's workouts show, purely from the app state and the arguments
 * passed in. programWorkoutViews looks up the program, lists its entries under the form being
 * shown, and passes those near the current position to entryView. That function builds a header
 * for each of them, but adds actions, buttons and sections only for the visible one, with
 * actionsOf choosing the actions. The result keeps one position per entry, so an index means the
 * same in the views as in the entries.
 */
import { isBookmarkable } from '#features/content/isBookmarkable.ts';
import type { PageForm } from '#features/programs/useProgramForm.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectCurrentEnrollment, selectIsClinicAccount } from '#store/selectors.ts';
import type { DetailsAction, DetailsButton, DetailsSection, DetailsView } from '../DetailsView.ts';
import { createCustomButton } from '../workout/workoutView.ts';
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
} from '../workoutSections.ts';
import type { ProgramEntry } from './programEntries.ts';
import { completedIn, programEntries } from './programEntries.ts';

/**
 * The program and the place from which the member opened it, which determines the available
 * actions.
 */
interface ProgramWorkoutArguments {
  readonly programId: string;
  /**
   * Its shown part decides which entries are listed, and its isPending flag is passed on to the
   * schedule, bookmark and start controls.
   */
  readonly form: PageForm;
  /**
   * Two values matter here: 'Details' removes the offers from the program menu, and 'Program
   * Summary' leaves out the summary section.
   */
  readonly fromWhere?: string | undefined;
  /**
   * When set, the current enrollment isn't offered in the menu, even if it belongs to this
   * program.
   */
  readonly workoutSignupId?: string | undefined;
  /**
   * Removes both the schedule action and the program menu when true.
   */
  readonly isFromSchedule?: boolean | undefined;
}

/**
 * The preview is undefined as long as the entry has no workout. It is also set on views that have
 * only a header.
 */
interface ProgramWorkoutView extends DetailsView {
  readonly preview?: Workout | undefined;
}

/**
 * Works for entries whose workout is still undefined: scheduling and bookmarking then drop out,
 * while the program menu can still appear because it needs only the program.
 */
function actionsOf(
  state: AppState,
  { workoutId, slot, workout }: ProgramEntry,
  {
    programId,
    form: { isPending },
    fromWhere,
    workoutSignupId,
    isFromSchedule = false,
  }: ProgramWorkoutArguments,
): readonly DetailsAction[] {
  const program = state.programs?.get(programId);
  const current = selectCurrentEnrollment(state);
  const isManaged = current?.programId === programId && workoutSignupId === undefined;
  const canSchedule = workout && !isFromSchedule && !selectIsClinicAccount(state);
  const hasBookmark =
    workout &&
    selectFeatureFlag('mobile_program_workouts_bookmarks')(state) &&
    isBookmarkable(state, workout);
  // The menu gets an enrollment only if it is for this very program. An enrollment in another
  // program counts as none.
  const enrollment = isManaged ? current : undefined;
  const offers = fromWhere === 'Details' ? undefined : 'details';
  // One of the two is enough for a menu. Opened from 'Details' without a managed enrollment, both
  // are undefined and the menu would have nothing to act on, so it is left out.
  const hasMenu = program && !isFromSchedule && (enrollment ?? offers) !== undefined;
  const actions: (DetailsAction | undefined)[] = [
    canSchedule
      ? { kind: 'schedule', workoutId, programWorkoutId: slot?.id, isPending }
      : undefined,
    hasBookmark
      ? { kind: 'bookmark', contentId: workoutId, type: 'workout', isPending }
      : undefined,
    hasMenu ? { kind: 'programMenu', program, enrollment, offers } : undefined,
  ];
  return actions.filter((one) => one !== undefined);
}

/**
 * Returns the content for one workout of a program. Workouts that aren't visible only get a header.
 */
function entryView(
  state: AppState,
  entry: ProgramEntry,
  args: ProgramWorkoutArguments,
  { isCompleted, isVisible }: { readonly isCompleted: boolean; readonly isVisible: boolean },
): ProgramWorkoutView {
  const { programId, form, fromWhere } = args;
  const { workout, number } = entry;
  const title = commonTexts.workoutNum(number);
  const { name = '' } = state.programs?.get(programId) ?? {};
  const card = {
    ...(workout && workoutCard(state, workout)),
    title: name,
    subtitle: title,
    isCompleted,
  };
  const accessories = neededAccessories(state, workout);
  const header = { title, card, accessories, preview: workout };
  // Neighbors stop here, so their actions and sections aren't computed until they become the
  // current page.
  if (!isVisible) return { ...header, actions: [], buttons: [], sections: [] };
  const actions = actionsOf(state, entry, args);
  // The workout hasn't arrived yet. The actions that don't need it are shown already, above a
  // placeholder section.
  if (!workout) return { ...header, actions, buttons: [], sections: [{ kind: 'awaited' }] };
  const buttons: (DetailsButton | undefined)[] = [
    isPlayableOnPhone(state, workout)
      ? { kind: 'start', workout, isPending: form.isPending }
      : undefined,
    createCustomButton(state, workout, `${name} - ${title}`, form),
  ];
  // The order here is the order in the view. Sections that don't apply are undefined and get
  // filtered out below. The adjustment section takes a position counted from zero, so workout
  // number 1 is passed as 0.
  const sections: (DetailsSection | undefined)[] = [
    adjustmentSection(state, state.programs?.get(programId), form, number - 1),
    accessoriesSection(state, 'workout', accessories),
    coachSection(state, workout),
    volumeSection(state, workout),
    descriptionSection(state, { id: workout.id, description: workout.description }),
    fromWhere === 'Program Summary' ? undefined : programSummarySection(state, programId),
    goalsSection('workout', `in-program-workout-${workout.id}`, workout),
    blocksSection(state, workout, `${name} • ${title}`),
    musclesSection(state, workout),
    recommendationsSection(state.workoutsRecommendations?.get(workout.id ?? '')),
  ];
  return {
    ...header,
    actions,
    buttons: buttons.filter((one) => one !== undefined),
    sections: sections.filter((one) => one !== undefined),
  };
}

/** True for workouts that are rendered: the current one, and two on either side. */
const isNear = (index: number, current: number): boolean => Math.abs(index - current) <= 2;

/** Returns the content for all workouts of a program. Undefined for those that aren't rendered. */
export function programWorkoutViews(
  state: AppState,
  args: ProgramWorkoutArguments,
  current: number,
): readonly (ProgramWorkoutView | undefined)[] {
  const program = state.programs?.get(args.programId);
  if (!program) return [];
  const isCompleted = completedIn(state, program);
  // Entries out of range become undefined instead of being removed, which keeps the indexes
  // aligned. With ten entries and current = 3, positions 1 to 5 get a view, only position 3 gets
  // sections, and the other five are undefined.
  return programEntries(state, program, args.form.shown).map((entry, index) =>
    isNear(index, current)
      ? entryView(state, entry, args, {
          isCompleted: isCompleted(entry),
          isVisible: index === current,
        })
      : undefined,
  );
}
