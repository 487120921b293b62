import type { ItemPlace } from '#design/motion/dragAndDrop.ts';
import { BlockData, BlockItemData, DraftWorkout } from '#models/builder/draft.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { change } from '#models/kernel/record.ts';

// Functions that edit a draft workout. Each returns a new draft. The sets of a block are done in
// rounds. Its items are movements and rests, with a value for each set.

/** Maximum number of sets in a workout. Movements and rests are counted separately. */
const SET_LIMIT = 50;
const USUAL_SETS = 3;

export const emptyDraft = DraftWorkout.make({
  blocks: [BlockData.make({})],
  createdSource: 'workoutBuilder',
});

export const isEmptyDraft = ({ blocks }: DraftWorkout): boolean =>
  blocks.every(({ blockItems = [] }) => blockItems.length === 0);

export const isRest = ({ movement }: BlockItemData): boolean => movement?.id === restMovementId;

export const itemSetCount = ({ numReps, duration, unknownSets }: BlockItemData): number =>
  (numReps ?? duration ?? unknownSets ?? []).length;

/** Returns the number of sets in a block, including the warm-up. */
export const blockSetCount = ({
  blockItems = [],
  fallbackNumSets = USUAL_SETS,
}: BlockData): number =>
  blockItems.length > 0 ? Math.max(...blockItems.map(itemSetCount)) : fallbackNumSets;

export const blockHasWarmUp = ({ blockItems = [] }: BlockData): boolean =>
  blockItems.some((item) => item.startWithWarmUp);

/** Returns the number of sets without the warm-up. Only some items of a block may have one. */
export const setsAfterWarmUp = ({ blockItems = [] }: BlockData): number =>
  Math.max(...blockItems.map((item) => itemSetCount(item) - Number(item.startWithWarmUp ?? false)));

/** Returns the number of sets for a new item of the block, at least 1. */
export const workingSetCount = (block: BlockData): number =>
  blockHasWarmUp(block) ? Math.max(setsAfterWarmUp(block), 1) : blockSetCount(block);

function countSets({ blocks }: DraftWorkout, areRests: boolean): number {
  const counts = blocks.map((block) => {
    const items = (block.blockItems ?? []).filter((item) => isRest(item) === areRests);
    return items.length * blockSetCount(block);
  });
  return counts.reduce((sum, count) => sum + count, 0);
}

export const wouldExceedSetLimit = (draft: DraftWorkout, sets: number, areRests = false): boolean =>
  countSets(draft, areRests) + sets > SET_LIMIT;

/**
 * True if a change makes the workout exceed the set limit. A workout that is already too long can
 * still be shortened.
 */
export const growsTooLong = (before: DraftWorkout, after: DraftWorkout): boolean =>
  [false, true].some((areRests) => {
    const count = countSets(after, areRests);
    return count > SET_LIMIT && count > countSets(before, areRests);
  });

function resizeList<Value>(values: readonly Value[] | undefined, length: number) {
  if (!values || values.length === 0) return values;
  const added = Math.max(0, length - values.length);
  return [...values.slice(0, length), ...Array<Value>(added).fill(values.at(-1)!)];
}

/** Changes the number of sets, without the warm-up. The last set is repeated or removed. */
export function resizeItemSets(item: BlockItemData, workingSets: number): BlockItemData {
  const length = workingSets + Number(item.startWithWarmUp ?? false);
  return change(item, {
    numReps: resizeList(item.numReps, length),
    duration: resizeList(item.duration, length),
    unknownSets: resizeList(item.unknownSets, length),
  });
}

const changeBlock = (
  draft: DraftWorkout,
  index: number,
  step: (block: BlockData) => BlockData,
): DraftWorkout =>
  change(draft, {
    blocks: draft.blocks.map((block, one) => (one === index ? step(block) : block)),
  });

const changeItems = (
  draft: DraftWorkout,
  index: number,
  step: (items: readonly BlockItemData[]) => readonly BlockItemData[],
): DraftWorkout =>
  changeBlock(draft, index, (block) => change(block, { blockItems: step(block.blockItems ?? []) }));

export const setBlockSetCount = (draft: DraftWorkout, index: number, sets: number): DraftWorkout =>
  changeBlock(draft, index, ({ blockItems }) =>
    BlockData.make({
      blockItems: blockItems?.map((item) => resizeItemSets(item, sets)),
      fallbackNumSets: sets,
    }),
  );

/** Returns the maximum number of sets in a block, without the warm-up. */
export function maxBlockSetCount(draft: DraftWorkout, index: number): number {
  let sets = workingSetCount(draft.blocks[index]!);
  while (sets < SET_LIMIT && !growsTooLong(draft, setBlockSetCount(draft, index, sets + 1))) sets++;
  return sets;
}

export function addBlockItems(
  draft: DraftWorkout,
  index: number,
  items: readonly BlockItemData[],
): DraftWorkout {
  const block = draft.blocks[index]!;
  const isWarmUpAlone = blockHasWarmUp(block) && blockSetCount(block) === 1;
  const ready = isWarmUpAlone ? setBlockSetCount(draft, index, 1) : draft;
  return changeItems(ready, index, (before) => [...before, ...items]);
}

/** Replaces the item that has the same id. */
export const updateItem = (draft: DraftWorkout, index: number, item: BlockItemData): DraftWorkout =>
  changeItems(draft, index, (items) => items.map((one) => (one.id === item.id ? item : one)));

export const removeItem = (
  draft: DraftWorkout,
  index: number,
  { id }: BlockItemData,
): DraftWorkout => changeItems(draft, index, (items) => items.filter((one) => one.id !== id));

export const addEmptyBlock = (draft: DraftWorkout): DraftWorkout =>
  change(draft, { blocks: [...draft.blocks, BlockData.make({})] });

export const removeBlock = (draft: DraftWorkout, index: number): DraftWorkout =>
  change(draft, { blocks: draft.blocks.toSpliced(index, 1) });

export const moveBlock = (draft: DraftWorkout, from: number, to: number): DraftWorkout =>
  change(draft, { blocks: draft.blocks.toSpliced(from, 1).toSpliced(to, 0, draft.blocks[from]!) });

/**
 * Moves an item. `to` is its position after it was removed from the old one. In another block, the
 * item gets the number of sets of that block.
 */
export function moveBlockItem(draft: DraftWorkout, from: ItemPlace, to: ItemPlace): DraftWorkout {
  const item = draft.blocks[from.block]!.blockItems![from.item]!;
  const moved =
    from.block === to.block ? item : resizeItemSets(item, workingSetCount(draft.blocks[to.block]!));
  const taken = changeItems(draft, from.block, (items) => items.toSpliced(from.item, 1));
  return changeItems(taken, to.block, (items) => items.toSpliced(to.item, 0, moved));
}

/** Returns the position one step up or down, which may be in the next block. */
export function neighboringPlace(
  { blocks }: DraftWorkout,
  { block, item }: ItemPlace,
  step: -1 | 1,
): ItemPlace | undefined {
  const count = (index: number) => blocks[index]?.blockItems?.length ?? 0;
  const next = item + step;
  if (next >= 0 && next < count(block)) return { block, item: next };
  const neighbor = block + step;
  if (!blocks[neighbor]) return undefined;
  return { block: neighbor, item: step > 0 ? 0 : count(neighbor) };
}
