import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import type { PageForm } from '#features/programs/useProgramForm.ts';
import type { AccessoryUser } from '#l10n/accessoryTexts.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { AppState } from '#models/AppState.ts';
import { buildWorkoutBlocks } from '#models/builder/blocks.ts';
import { missingAccessories, workoutAccessories } from '#models/catalogue/movementValues.ts';
import type { Program } from '#models/catalogue/program.ts';
import { programWorkoutNumber } from '#models/catalogue/programValues.ts';
import { baselineWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import type { Accessory } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes, isCustomWorkout } from '#models/catalogue/workoutValues.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { selectIsDone } from '#store/selectors.ts';
import type { DetailsSection } from './DetailsView.ts';

// Functions that create the sections of a workout's page. They return undefined if there is no data
// to show.

type Section = DetailsSection | undefined;

/** Returns the number of the workout in its program, starting at 1. Undefined if it isn't known. */
export const workoutNumberInProgram = (workout: Workout, program: Program | undefined) =>
  (program?.workouts ? programWorkoutNumber(workout, program) : workout.workoutNumber) || undefined;

export function workoutCard(state: AppState, workout: Workout): ContentCardView {
  const { id, title = '', trainingTypeIds = [], goalIds = [], type, programId } = workout;
  const program = state.programs?.get(programId ?? '');
  const number = program && workoutNumberInProgram(workout, program);
  return {
    title,
    subtitle: number === undefined ? undefined : commonTexts.workoutNum(number),
    assetId: workout.assetId,
    minutes: durationMinutes(workout.duration),
    targetArea: workout.targetArea,
    level: workout.level,
    goal: goalIds.map((goal) => state.goals?.get(goal)).find((goal) => goal?.active)?.name,
    contentTag: state.trainingTypes?.get(trainingTypeIds[0] ?? '')?.name ?? workout.trainingType,
    isCompleted: selectIsDone(state)({ workoutId: id, programId }),
    isCustomWorkout: isCustomWorkout(type),
    isAdjustable: program?.isAdjustable,
    mobileFriendly: workout.mobileFriendly,
    isLive: workout.live,
  };
}

/** True if the member can do the workout on the phone. */
export const isPlayableOnPhone = (state: AppState, { mobileFriendly }: Workout): boolean =>
  mobileFriendly === true && selectSignedInMember(state)?.mobileWorkoutsEnabled === true;

/**
 * Returns the accessories that a workout needs. Undefined until its sets and the movements have
 * loaded.
 */
export const neededAccessories = ({ movements }: AppState, workout: Workout | undefined) =>
  workout?.sets && movements && workoutAccessories(workout, movements);

/** Lists the accessories that the member's trainer lacks. */
export function accessoriesSection(
  { capability }: AppState,
  user: AccessoryUser,
  needed: Iterable<Accessory> = [],
): Section {
  const missing = [...missingAccessories(needed, capability?.accessories)];
  return missing.length > 0 ? { kind: 'accessories', missing, user } : undefined;
}

export function coachSection(state: AppState, { coachId = '' }: Workout): Section {
  const coach = state.coaches?.get(coachId);
  return coach && { kind: 'coach', coach };
}

/**
 * Removes notes in parentheses at the end of a description. Coaches write them for internal use.
 */
const stripTrailingParenthetical = (text: string): string =>
  text.replace(/(.+) \((.+)\)$/, '$1').trim();

/** Returns the description. It also names the goals if they have no separate section. */
export function descriptionSection(
  state: AppState,
  { id, description = '', goalIds = [], trainingEffectGoals = [] }: Partial<Workout | Program>,
): Section {
  if (description === '') return undefined;
  const hasScores = trainingEffectGoals.length > 0;
  const names = goalIds.flatMap((id) => state.goals?.get(id)?.name ?? []);
  return {
    kind: 'description',
    contentId: id,
    text: stripTrailingParenthetical(description),
    goals: hasScores ? [] : [...new Set(names)].slice(0, 4),
  };
}

export function volumeSection(state: AppState, { id = '', mobileFriendly }: Workout): Section {
  const pounds = state.workoutsEstimatedVolumes?.get(id);
  const isShown =
    selectFeatureFlag('mobile_estimated_volume')(state) &&
    !mobileFriendly &&
    !baselineWorkoutIds.includes(id);
  return isShown && pounds !== 0
    ? { kind: 'volume', pounds, isPlaceholder: pounds === undefined }
    : undefined;
}

export function programSummarySection(state: AppState, programId: string | undefined): Section {
  const enrollment = state.programEnrollments?.get(state.currentProgramSubscriptionId ?? '');
  if (programId === undefined || enrollment?.programId !== programId) return undefined;
  return { kind: 'programSummary', enrollment };
}

export const goalsSection = (
  user: 'workout' | 'program',
  place: string,
  { trainingEffectGoals: scores = [], mobileFriendly }: Partial<Workout | Program>,
): Section =>
  scores.length > 0 && !mobileFriendly
    ? { kind: 'goals', user, scores, testKey: `e2e:teg-scorecard-${place}` }
    : undefined;

export function blocksSection(
  { movements }: AppState,
  { id = '', programWorkoutId, sets }: Workout,
  workoutName: string,
): Section {
  // Lists contain workouts without their sets, and the names of the movements may still be loading.
  if (!sets || !movements) return { kind: 'awaited' };
  const blocks = buildWorkoutBlocks(sets, movements);
  return blocks.length > 0
    ? { kind: 'blocks', blocks, workoutId: id, programWorkoutId, workoutName }
    : undefined;
}

export function musclesSection(state: AppState, { id = '' }: Workout): Section {
  const muscles = state.workoutMuscleUtilizations?.get(id) ?? [];
  return muscles.length > 0 ? { kind: 'muscles', muscles, isForWorkout: true } : undefined;
}

export const recommendationsSection = (
  group: TileGroup | undefined,
  fromWhere: string = detailsTexts.workoutDetails,
): Section =>
  group && group.tiles.length > 0 ? { kind: 'recommendations', group, fromWhere } : undefined;

/** The controls for the level and duration. Undefined until the adjustments have loaded. */
export function adjustmentSection(
  state: AppState,
  program: Program | undefined,
  form: PageForm | undefined,
  index?: number,
): Section {
  const isReady = program?.isAdjustable && selectProgramAdjustmentIds(state).has(program.id);
  return isReady && form?.chosen ? { kind: 'adjustment', program, form, index } : undefined;
}
