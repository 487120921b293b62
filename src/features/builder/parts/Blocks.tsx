/*
 * Lists the cards of all blocks, enables dragging for the whole list and offers a button for
 * another block. It also holds the hidden output element into which `ItemRow` writes the new place
 * of a moved item.
 */
import { Plus } from 'lucide';
import { useEffect, useRef } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { enableDragAndDrop } from '#design/motion/dragAndDrop.ts';
import { showSetLimitDialog } from '#features/workoutDraft/currentDraft.ts';
import { wouldExceedSetLimit } from '#features/workoutDraft/draft.ts';
import { addBlock, reorderBlock, reorderItem } from '#features/workoutDraft/editDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { BlockCard } from './BlockCard.tsx';
import css from './Blocks.module.css';

/**
 * Only used to test the set limit, as `addBlock` gets no number.
 */
const SETS_OF_NEW_BLOCK = 3;

/** The blocks of a workout. The member can drag blocks and their items. */
export function Blocks({ draft }: { readonly draft: DraftWorkout }) {
  const list = useRef<HTMLDivElement>(null);
  // Runs once after mounting, when the ref is set. The empty dependencies are enough because both
  // callbacks are imported functions that don't change between renders.
  useEffect(
    () => enableDragAndDrop(list.current!, { onItem: reorderItem, onBlock: reorderBlock }),
    [],
  );
  const { blocks } = draft;
  const addOne = () =>
    wouldExceedSetLimit(draft, SETS_OF_NEW_BLOCK) ? void showSetLimitDialog() : addBlock();
  // Cards are keyed by index, so after a reordering each element stays in place and shows another
  // block. The button for a new block appears only when the last block has items.
  return (
    <div ref={list} className={css.blocks}>
      {blocks.map((block, index) => (
        <BlockCard key={index} block={block} index={index} count={blocks.length} />
      ))}
      <output data-spoken-place className="onlyHeard" />
      <div data-end-of-list className={css.end}>
        {Boolean(blocks.at(-1)?.blockItems?.length) && (
          <AppButton
            kind="transparent"
            label={builderTexts.addBlock}
            leadingIcon={<Icon of={Plus} />}
            cta={{ buttonText: builderTexts.addBlock }}
            testKey="add-block-button"
            onTap={addOne}
          />
        )}
      </div>
    </div>
  );
}
