/*
 * Builds the content of a movement's page from the store, without requesting anything itself. Each
 * section is either built or left undefined, depending on what the store holds, and the undefined
 * ones are dropped at the end. The page therefore fills up as answers reach the store, and the
 * order of the list is the order on the screen. The tiles come from the store too, but their
 * totals and paging functions are passed in by the caller.
 */
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatDate } from '#l10n/format.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { AppState } from '#models/AppState.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { movementAccessories, movementDisplayName } from '#models/catalogue/movementValues.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { selectHasDoneMovement } from '#store/selectors.ts';
import type { DetailsSection, DetailsView } from '../DetailsView.ts';
import { accessoriesSection } from '../workoutSections.ts';

interface MovementArguments {
  readonly movementId: string;
  /** The position of the movement in the workout from which the member opened the page. */
  readonly workoutId?: string | undefined;
  readonly programWorkoutId?: string | undefined;
  /**
   * Together with `setGroup`, this picks one place in the workout. If either is missing, no sets
   * are shown.
   */
  readonly blockNumber?: number | undefined;
  readonly setGroup?: number | undefined;
  readonly workoutName?: string | undefined;
  /**
   * The history icon needs this as well as a sign that the member has done the movement.
   */
  readonly linkToHistory: boolean;
}

/**
 * The number of programs or workouts that contain the movement, and the function that loads them.
 */
interface TilesWithMovement {
  /**
   * Taken from the response's headers, so it is 0 until the extras have loaded, even if the store
   * already has tiles.
   */
  readonly total: number;
  readonly groupId: string;
  readonly loadPage: LoadPage;
}

export type WithMovement = Readonly<Record<'programs' | 'workouts', TilesWithMovement>>;

/**
 * Returns only the sets at the position from which the page was opened. If the movement occurs in
 * blocks 1 and 3 and `blockNumber` is 3, the sets of block 1 are left out.
 */
function setsInWorkout(state: AppState, args: MovementArguments): readonly WorkoutSet[] {
  const { movementId, workoutId: id, programWorkoutId, blockNumber, setGroup } = args;
  // Compares with undefined rather than testing for falsy values, so that a block or group
  // numbered 0 still counts.
  if (id === undefined || blockNumber === undefined || setGroup === undefined) return [];
  // A workout that isn't in the store gives an empty list, and the section is then omitted.
  return (selectWorkout(state, { id, programWorkoutId })?.sets ?? []).filter(
    (set) =>
      set.movementId === movementId && set.blockNumber === blockNumber && set.setGroup === setGroup,
  );
}

const fromWhere = 'About Movement';

/**
 * A text of nothing but spaces counts as missing, so that no heading appears without content.
 * Otherwise the text is passed on untrimmed.
 */
const textSection = (title: string, text: string | undefined): DetailsSection | undefined =>
  text?.trim() ? { kind: 'text', title, text } : undefined;

/** Returns the content of a movement's page. Undefined until the movement has loaded. */
export function movementView(
  state: AppState,
  args: MovementArguments,
  others: WithMovement,
): DetailsView | undefined {
  const { movementId, workoutName, linkToHistory } = args;
  const movement = state.movements?.get(movementId);
  if (!movement) return undefined;
  // The display name is used for the page title and the headings of the tile rows. The card and
  // the test key use `movement.name`.
  const name = movementDisplayName(movement);
  const { muscleGroups = [] } = movement;
  const accessories = movementAccessories(movement);
  const lastDone = state.movementDetails?.get(movementId)?.lastPerformedDate;
  // Either source is enough, so the icon can appear before the details with the last date have
  // loaded.
  const hasHistory = lastDone !== undefined || selectHasDoneMovement(state, movementId);
  // Undefined means not loaded, while an empty list means that no muscles are known. `??` replaces
  // only the former: with one muscle group in the movement, undefined shows the section and an
  // empty list hides it.
  const muscles = state.movementMuscleUtilizations?.get(movementId);
  // Show the body before its muscles are known, so that the text below doesn't move.
  const hasMuscles = (muscles ?? muscleGroups).length > 0;
  const sets = setsInWorkout(state, args);
  // Without tiles in the store the row is left out, whatever total the response gave.
  const programs = state.programsWithMovement?.get(movementId) ?? [];
  const workouts = state.workoutsWithMovement?.get(movementId) ?? [];
  const { programsWithMovementName, workoutsWithMovementName } = detailsTexts;
  const place = `${slugify(movement.name)}-movement-details`;
  // The spread of `others` below adds the total, the group id and the paging function to each row.
  // The row numbers are fixed, so workouts keep number 2 even when the programs row is absent.
  const sections: (DetailsSection | undefined)[] = [
    accessoriesSection(state, 'movement', accessories),
    sets.length > 0 ? { kind: 'sets', sets } : undefined,
    hasMuscles ? { kind: 'muscles', muscles: muscles ?? [], place } : undefined,
    lastDone !== undefined
      ? { kind: 'note', text: detailsTexts.lastCompleted(formatDate(lastDone, 'M/d/yy')) }
      : undefined,
    textSection(commonTexts.instructions, movement.descriptionHow),
    textSection(detailsTexts.benefits, movement.descriptionWhy),
    programs.length > 0
      ? {
          kind: 'tiles',
          title: programsWithMovementName(name),
          tiles: programs,
          ...others.programs,
          fromWhere,
          row: { fromWhereRow: 'Programs with Move', fromWhereRowNumber: 1 },
        }
      : undefined,
    workouts.length > 0
      ? {
          kind: 'tiles',
          title: workoutsWithMovementName(name),
          tiles: workouts,
          ...others.workouts,
          fromWhere,
          row: { fromWhereRow: 'Workouts with Move', fromWhereRowNumber: 2 },
        }
      : undefined,
  ];
  // A generic movement gets no preview, which matches the banner, where it has no demo button.
  // There are no buttons at the bottom, since a movement can't be started from here.
  return {
    title: name,
    card: {
      title: movement.name,
      assetId: movement.imageAssetId,
      contentTag: workoutName,
      goal: muscleGroups.map(detailsTexts.muscleGroups).join(' • '),
    },
    accessories,
    preview: movement.isGeneric ? undefined : movement,
    actions: hasHistory && linkToHistory ? [{ kind: 'history', movementId }] : [],
    buttons: [],
    sections: sections.filter((one) => one !== undefined),
  };
}
