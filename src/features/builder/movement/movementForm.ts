import { BlockItemData } from '#models/builder/draft.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { Assistance, MovementSide, WeightMode } from '#models/catalogue/movementSet.ts';
import {
  usesSpringResistance,
  usesStandardResistance,
  usesZephynResistance,
} from '#models/catalogue/movementValues.ts';
import { randomUuid } from '#models/kernel/uuid.ts';

// The form with the settings of a movement, and its conversion from and to an item of the draft.

export type SetsAndRepsMode = 'reps' | 'duration' | 'dropSet';
/** The way in which a custom movement uses the two sides of the body. */
export type GenericMovementMode = 'bilateral' | 'alternating' | 'twoSided';

export interface MovementForm {
  readonly mode: SetsAndRepsMode;
  /** Starts with the warm-up, if there is one. */
  readonly repsPerSet: readonly number[];
  readonly secondsPerSet: readonly number[];
  readonly startWithWarmUp: boolean;
  readonly weightModes: ReadonlySet<WeightMode>;
  readonly assistanceMode: Assistance;
  readonly movementSide?: MovementSide | undefined;
  /** Undefined for movements without a resistance level. */
  readonly resistanceLevel?: number | undefined;
  readonly genericMode: GenericMovementMode;
  readonly description: string;
  /** True if each set has a separate row. */
  readonly allSetsShown: boolean;
}

const USUAL_SECONDS = 30;
const USUAL_LEVEL = 5;

export const hasVisibleReps = ({ countReps, hideReps }: Movement): boolean =>
  countReps && !hideReps;

const hasLevels = (movement: Movement): boolean =>
  usesZephynResistance(movement) || usesSpringResistance(movement);

export const allowsDropSets = ({ onMachine, onMachineInfo }: Movement): boolean =>
  onMachine && onMachineInfo?.dropSetsDisabled !== true;

const canBeSpotted = (movement: Movement): boolean =>
  hasVisibleReps(movement) && movement.onMachineInfo?.spotterDisabled === false;

const usualReps = (movement: Movement, isDropSet: boolean): number =>
  (isDropSet ? 8 : 10) * (movement.isAlternating ? 2 : 1);

const differ = (values: readonly number[]): boolean => new Set(values).size > 1;

const valuesDiffer = ({ mode, repsPerSet, secondsPerSet }: MovementForm): boolean =>
  (mode !== 'reps' && differ(secondsPerSet)) || (mode !== 'duration' && differ(repsPerSet));

function modeOf(item: BlockItemData | undefined, movement: Movement): SetsAndRepsMode {
  if (!hasVisibleReps(movement)) return 'duration';
  if (item?.dropSet && allowsDropSets(movement)) return 'dropSet';
  // If the replaced movement had no reps, its duration wasn't the member's choice.
  const isTimed = item?.duration && !item.numReps;
  const { movement: old } = item ?? {};
  const wasChosen = old && (old.id === movement.id || (hasVisibleReps(old) && !hasLevels(old)));
  return isTimed && wasChosen ? 'duration' : 'reps';
}

/** Converts the reps of one movement for another. Alternating movements count both sides. */
function repsFor(movement: Movement, { movement: old, numReps = [] }: BlockItemData) {
  if (!old || Boolean(old.isAlternating) === Boolean(movement.isAlternating)) return numReps;
  return numReps.map((reps) => (movement.isAlternating ? reps * 2 : Math.round(reps / 2)));
}

function genericModeOf({ isGeneric, isTwoSided, isAlternating }: Movement): GenericMovementMode {
  if (!isGeneric) return 'bilateral';
  if (isTwoSided) return 'twoSided';
  return isAlternating ? 'alternating' : 'bilateral';
}

interface FormSource {
  readonly movement: Movement;
  /** The item that is edited or replaced. Undefined for a new one. */
  readonly item?: BlockItemData | undefined;
  readonly numSets: number;
  /** True if the member can choose the side to train. */
  readonly hasSides: boolean;
}

/** Returns the initial values of the form. */
export function openingForm({ movement, item, numSets, hasSides }: FormSource): MovementForm {
  const mode = modeOf(item, movement);
  const isSame = item?.movement?.id === movement.id;
  const filled = (values: readonly number[] | undefined, usual: number) =>
    values && values.length > 0 ? values : Array<number>(numSets).fill(usual);
  const isSpotted = canBeSpotted(movement) && mode !== 'dropSet';
  const level = item?.prescribedResistanceLevel;
  const form: MovementForm = {
    mode,
    repsPerSet: filled(item && repsFor(movement, item), usualReps(movement, mode === 'dropSet')),
    secondsPerSet: filled(item?.duration, USUAL_SECONDS),
    startWithWarmUp: item?.startWithWarmUp ?? false,
    weightModes: item?.weightModes ?? new Set(),
    assistanceMode: item?.assistanceMode ?? (isSpotted ? 'spotter' : 'none'),
    movementSide: item?.movementSide ?? (hasSides ? 'both' : undefined),
    resistanceLevel: usesZephynResistance(movement)
      ? (level ?? USUAL_LEVEL)
      : isSame
        ? level
        : undefined,
    genericMode: genericModeOf(movement),
    description: (isSame && item?.description) || '',
    allSetsShown: false,
  };
  // Movements that are done by time have no warm-up.
  const hasWarmUp = form.startWithWarmUp && (isSame || hasVisibleReps(movement));
  const ready = form.startWithWarmUp && !hasWarmUp ? toggleWarmUp(form, false) : form;
  return { ...ready, allSetsShown: valuesDiffer(ready) };
}

/** Returns the item for the draft, with only the settings that apply to the movement. */
export function buildItem(
  form: MovementForm,
  { movement, hasSides }: Pick<FormSource, 'movement' | 'hasSides'>,
  id: string,
): BlockItemData {
  const { repsPerSet, secondsPerSet, resistanceLevel, description } = form;
  const mode = form.mode === 'dropSet' && !allowsDropSets(movement) ? 'reps' : form.mode;
  const isCounted = hasVisibleReps(movement) && resistanceLevel === undefined;
  const isTimed = !isCounted || mode === 'duration';
  const isDropSet = !isTimed && mode === 'dropSet';
  const reps = isDropSet ? repsPerSet.map(() => usualReps(movement, true)) : repsPerSet;
  return BlockItemData.make({
    id,
    movement,
    numReps: isTimed ? undefined : reps,
    duration: isTimed ? secondsPerSet : undefined,
    dropSet: isDropSet,
    prescribedResistanceLevel: resistanceLevel,
    startWithWarmUp: form.startWithWarmUp,
    weightModes: isCounted ? form.weightModes : new Set(),
    assistanceMode: isCounted && !isDropSet ? form.assistanceMode : 'none',
    description: description.trim() || undefined,
    movementSide: hasSides && movement.isTwoSided ? form.movementSide : undefined,
  });
}

/**
 * Returns an item with default settings, for movements that are added together. Only those that
 * lift the trainer's weight get reps.
 */
export function pickedItem(movement: Movement, numSets: number): BlockItemData {
  const isLifted = usesStandardResistance(movement);
  const isCounted = isLifted && movement.countReps;
  const inEachSet = (value: number) => Array<number>(numSets).fill(value);
  return BlockItemData.make({
    id: randomUuid(),
    movement,
    numReps: isCounted ? inEachSet(usualReps(movement, false)) : undefined,
    duration: isCounted ? undefined : inEachSet(USUAL_SECONDS),
    startWithWarmUp: false,
    weightModes: new Set(),
    assistanceMode: isLifted && canBeSpotted(movement) ? 'spotter' : 'none',
    prescribedResistanceLevel: usesZephynResistance(movement) ? USUAL_LEVEL : undefined,
  });
}

export function selectMode(form: MovementForm, mode: SetsAndRepsMode): MovementForm {
  const next = { ...form, mode };
  return { ...next, allSetsShown: form.allSetsShown || valuesDiffer(next) };
}

/**
 * Changes the value of the set at an index, and of the following sets with the same value. Without
 * an index, changes all sets.
 */
export function withValue(
  values: readonly number[],
  value: number,
  index?: number,
): readonly number[] {
  if (index === undefined) return values.map(() => value);
  const unlike = values.findIndex((one, position) => position > index && one !== values[index]);
  const end = unlike < 0 ? values.length : unlike;
  return values.map((one, position) => (position >= index && position < end ? value : one));
}

/** Adds or removes the warm-up, which initially has the values of the first set. */
export function toggleWarmUp(form: MovementForm, startWithWarmUp: boolean): MovementForm {
  const resize = (values: readonly number[]) => {
    if (startWithWarmUp) return [...values.slice(0, 1), ...values];
    return values.length > 1 ? values.slice(1) : values;
  };
  return {
    ...form,
    startWithWarmUp,
    repsPerSet: resize(form.repsPerSet),
    secondsPerSet: resize(form.secondsPerSet),
  };
}

/**
 * True if a weight mode can't be combined with the selected ones. Only Eccentric and Chains go
 * together.
 */
export const excludesWeightMode = (chosen: ReadonlySet<WeightMode>, mode: WeightMode): boolean =>
  mode === 'kelvra' ? chosen.has('eccentric') || chosen.has('chains') : chosen.has('kelvra');

export function toggleWeightMode(form: MovementForm, mode: WeightMode): MovementForm {
  const weightModes = new Set(form.weightModes);
  if (!weightModes.delete(mode) && !excludesWeightMode(weightModes, mode)) weightModes.add(mode);
  return { ...form, weightModes };
}

/** Selects one side, or both if that side is already selected. */
export const toggleSide = (form: MovementForm, side: 'left' | 'right'): MovementForm => ({
  ...form,
  movementSide: form.movementSide === side ? 'both' : side,
});
