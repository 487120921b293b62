/*
 * Applies the member's edits to the current draft and reports them with the ids and titles of the
 * draft that the change returns. Edits that can exceed the set limit go through
 * `changeWithinLimit`, and end without an event if it returns no draft. The others use
 * `changeDraft` and are always logged. Block and item positions count from 0 here, but from 1
 * where a block number is logged or shown.
 */
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import type { ItemPlace } from '#design/motion/dragAndDrop.ts';
import { builderTexts } from '#l10n/builder.ts';
import type { BlockItemData, DraftWorkout } from '#models/builder/draft.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { changeDraft, changeWithinLimit, readDraft } from './currentDraft.ts';
import {
  addBlockItems,
  addEmptyBlock,
  moveBlock,
  moveBlockItem,
  removeBlock,
  removeItem,
} from './draft.ts';

// Functions that change the draft, and log the change to analytics. Changes that aren't logged call
// `changeDraft` directly.

const aboutBlocks = ({ id, title, blocks }: DraftWorkout) => ({
  WorkoutId: id,
  WorkoutName: title,
  numberOfBlocks: String(blocks.length),
});

/**
 * `movement` is undefined for an item that holds sets of an unknown movement, so its id and name
 * are then undefined too.
 */
const aboutItem = ({ id, title }: DraftWorkout, { movement }: BlockItemData) => ({
  customWorkoutId: id,
  customWorkoutName: title,
  movementId: movement?.id,
  movementName: movement?.name,
});

function logAdded(draft: DraftWorkout, item: BlockItemData): void {
  const { assistanceMode, weightModes, numReps = [], movementSide, dropSet } = item;
  // Reps of 8, 8, 8 are logged as '8' with `isSplitReps` 'false', and 10, 8, 6 as '10' with
  // 'true'. An item without reps, such as a timed one, leaves both undefined.
  logAnalyticsEvent('movementAdded', {
    ...aboutItem(draft, item),
    isFreeLift: 'false',
    assistance: assistanceMode === 'none' ? undefined : assistanceMode,
    chainWeightMode: String(weightModes?.has('chains') ?? false),
    eccentricWeightMode: String(weightModes?.has('eccentric') ?? false),
    kelvraWeightMode: String(weightModes?.has('kelvra') ?? false),
    reps: numReps[0]?.toString(),
    isSplitReps: numReps.length > 0 ? String(new Set(numReps).size > 1) : undefined,
    movementSide,
    dropSet: dropSet?.toString(),
  });
}

/** Adds items to a block. Returns false if they would exceed the set limit. */
export function addItems(block: number, items: readonly BlockItemData[]): boolean {
  const draft = changeWithinLimit((before) => addBlockItems(before, block, items));
  if (!draft) return false;
  // Logs one event per item, but only after all of them were added in a single change.
  for (const item of items) logAdded(draft, item);
  return true;
}

export function deleteItem(block: number, item: BlockItemData): void {
  const draft = changeDraft((before) => removeItem(before, block, item));
  logAnalyticsEvent('movementRemoved', { ...aboutItem(draft, item), block: String(block + 1) });
}

export function reorderItem(from: ItemPlace, to: ItemPlace): void {
  // Read the item before the move, because afterwards `from` may point to another one. `from` must
  // be the place of an existing item.
  const item = readDraft().blocks[from.block]!.blockItems![from.item]!;
  const draft = changeWithinLimit((before) => moveBlockItem(before, from, to));
  if (!draft) return;
  const reorderedWhere = from.block === to.block ? 'within block' : 'to another block';
  logAnalyticsEvent('movementReordered', { ...aboutItem(draft, item), reorderedWhere });
}

export function addBlock(): void {
  logAnalyticsEvent('blockAdded', aboutBlocks(changeDraft(addEmptyBlock)));
}

export function deleteBlock(index: number): void {
  const draft = changeDraft((before) => removeBlock(before, index));
  // The number of blocks is the one after the removal.
  logAnalyticsEvent('blockRemoved', aboutBlocks(draft));
  showAppSnackBar(builderTexts.blockDeletedConfirmation(index + 1));
}

export function reorderBlock(from: number, to: number): void {
  const { id, title } = changeDraft((before) => moveBlock(before, from, to));
  // A lower index is further up: a move from 2 to 0 is logged as 'up'.
  const movedWhere = to < from ? 'up' : 'down';
  logAnalyticsEvent('blockReordered', { WorkoutId: id, WorkoutName: title, movedWhere });
}
