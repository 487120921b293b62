/*
 * Shows a movement or rest as a row that can be tapped, swiped and moved. A tap opens a dialog for
 * a rest and the edit page for a movement. The menu and the arrow keys share one function for
 * moving, which finds the item in the current draft, reorders it, announces the new place and
 * returns the focus to the handle. Changes go to the shared draft, and the row is drawn again from
 * its props.
 */
import { Bed, GripVertical } from 'lucide';
import type { KeyboardEvent } from 'react';
import { memo } from 'react';
import { focusOnceDrawn } from '#design/focus/focusOn.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { SwipeActions } from '#design/rows/SwipeActions.tsx';
import { changeDraft, readDraft } from '#features/workoutDraft/currentDraft.ts';
import {
  isRest,
  itemSetCount,
  neighboringPlace,
  updateItem,
} from '#features/workoutDraft/draft.ts';
import { deleteItem, reorderItem } from '#features/workoutDraft/editDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { BlockItemData } from '#models/builder/draft.ts';
import { movementDisplayName } from '#models/catalogue/movementValues.ts';
import { change } from '#models/kernel/record.ts';
import { goTo } from '#navigation/navigator.ts';
import { itemFacts } from '../itemFacts.ts';
import css from './BlockCard.module.css';
import { RestPicker } from './RestPicker.tsx';

/**
 * Works on a local list of durations until a button is tapped. Closing the dialog in another way
 * changes nothing.
 */
async function editRest(block: number, item: BlockItemData): Promise<void> {
  let { duration = [] } = item;
  // One length applies to all sets: choosing 45 turns [30, 30, 30] into [45, 45, 45]. The number
  // of sets stays the same, and the item's own list isn't modified.
  const chooseForAll = (seconds: number) => (duration = duration.map(() => seconds));
  const choice = await showAppModal<'update' | 'remove'>({
    title: commonTexts.rest,
    body: <RestPicker initial={duration[0] ?? 0} onChange={chooseForAll} />,
    buttons: [
      { label: commonTexts.update, action: () => 'update' },
      { label: commonTexts.remove, action: () => 'remove' },
    ],
  });
  if (choice === 'remove') deleteItem(block, item);
  if (choice !== 'update') return;
  changeDraft((draft) => updateItem(draft, block, change(item, { duration })));
}

/**
 * Does nothing for an item without a movement. Rests are handled before the navigation, because
 * they have no edit page.
 */
function edit(block: number, item: BlockItemData): void {
  const { movement } = item;
  if (!movement) return;
  if (isRest(item)) return void editRest(block, item);
  goTo('editMovement', {
    movementId: movement.id,
    blockNumber: block,
    numSets: itemSetCount(item),
    countReps: movement.countReps,
    action: 'update',
    heroTag: movement.imageAssetId,
    extra: item,
  });
}

/**
 * Looks the handle up by the item's id, which finds it in whichever block the row is now.
 */
const handleOf = ({ id }: BlockItemData) =>
  document.querySelector<HTMLElement>(`[data-handle="${id}"]`);

/** Moves an item one step up or down, which may be into the next block. */
function moveStep(item: BlockItemData, step: -1 | 1): void {
  // Kept for the comparison after the move, which shows whether anything changed.
  const draft = readDraft();
  // Compares by identity, so `item` has to be the object in the current draft. For an outdated
  // one, both indexes become -1, `to` is undefined and the function stops.
  const block = draft.blocks.findIndex(({ blockItems }) => blockItems?.includes(item));
  const index = draft.blocks[block]?.blockItems?.indexOf(item) ?? -1;
  const to = index < 0 ? undefined : neighboringPlace(draft, { block, item: index }, step);
  if (!to) return;
  reorderItem({ block, item: index }, to);
  // Read again after the move, so that the announced number of items includes the moved one.
  // Places are counted from 0 but spoken from 1: block 1, item 0 becomes block 2, place 1.
  const { blocks } = readDraft();
  if (blocks === draft.blocks) return; // the set limit prevented the move
  const { blockItems = [] } = blocks[to.block]!;
  document.querySelector('[data-spoken-place]')!.textContent = builderTexts.placeInBlock(
    to.block + 1,
    to.item + 1,
    blockItems.length,
  );
  focusOnceDrawn(() => handleOf(item)); // in another block, the row is a new element
}

interface ItemRowProps {
  readonly block: number;
  readonly item: BlockItemData;
  /** True for the first item of the whole workout. */
  readonly isFirst: boolean;
  /**
   * True for the last item of the whole workout, whose menu has no entry for moving down. An item
   * above an empty last block isn't the last one.
   */
  readonly isLast: boolean;
}

/**
 * A movement or rest in a block. The handle can be dragged, opens the menu, and moves the item with
 * the arrow keys.
 */
export const ItemRow = memo(({ block, item, isFirst, isLast }: ItemRowProps) => {
  const { movement } = item;
  // An item without a movement still gets a row, which can't be opened but can be moved and
  // deleted.
  const name = movement ? movementDisplayName(movement) : commonTexts.unknownMovement;
  const remove: ActionMenuItem = {
    label: commonTexts.delete,
    action: () => deleteItem(block, item),
    isDestructive: true,
  };
  const up = { label: builderTexts.moveUp, action: () => moveStep(item, -1) };
  const down = { label: builderTexts.moveDown, action: () => moveStep(item, 1) };
  // Doesn't look at `isFirst` or `isLast`, since `moveStep` stops by itself if there is no
  // neighboring place.
  const moveByKey = (event: KeyboardEvent) => {
    const step = { ArrowUp: -1, ArrowDown: 1 }[event.key] as -1 | 1 | undefined;
    if (!step) return;
    // Keeps the page from scrolling with the arrow keys. Other keys have returned above and keep
    // their usual effect, such as opening the menu.
    event.preventDefault();
    moveStep(item, step);
  };
  return (
    <SwipeActions actions={[remove]}>
      <ListRow
        size="large"
        title={name}
        facts={itemFacts(item)}
        onTap={movement && (() => edit(block, item))}
        leading={
          <span className={css.picture}>
            {isRest(item) ? <Icon of={Bed} /> : <AssetImage assetId={movement?.imageAssetId} />}
          </span>
        }
        trailing={
          <ActionMenu
            label={`${commonTexts.utilityMenu}: ${name}`}
            className={css.handle}
            data-handle={item.id}
            onKeyDown={moveByKey}
            items={[...(isFirst ? [] : [up]), ...(isLast ? [] : [down]), remove]}
          >
            <Icon of={GripVertical} />
          </ActionMenu>
        }
      />
    </SwipeActions>
  );
});
