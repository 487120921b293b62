/*
 * Shows one block of the draft with its name, number of sets, menu and items, and ends with the
 * controls that add something to it. What is drawn comes from the props, while the menu actions
 * change the shared draft by the block's index. The new draft then comes back through the props of
 * the parent. The number of sets is chosen in a dialog and reaches the draft only after a tap on
 * Save.
 */
import { GripVertical, Plus } from 'lucide';
import { memo, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { ValueStepper } from '#design/fields/ValueStepper.tsx';
import { focusOnceDrawn } from '#design/focus/focusOn.ts';
import { Icon } from '#design/images/Icon.tsx';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { changeDraft, readDraft } from '#features/workoutDraft/currentDraft.ts';
import {
  blockHasWarmUp,
  blockSetCount,
  maxBlockSetCount,
  setBlockSetCount,
  setsAfterWarmUp,
  workingSetCount,
} from '#features/workoutDraft/draft.ts';
import { deleteBlock, reorderBlock } from '#features/workoutDraft/editDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { BlockData } from '#models/builder/draft.ts';
import { useStepperHint } from '../useStepperHint.ts';
import { AddBar, addMoves } from './AddBar.tsx';
import css from './BlockCard.module.css';
import { ItemRow } from './ItemRow.tsx';

interface SetCountPickerProps {
  readonly initial: number;
  readonly max: number;
  /**
   * Called at each step of the stepper, before the member has saved anything.
   */
  readonly onChange: (sets: number) => void;
}

/**
 * Keeps the number in its own state, because the variable that `onChange` sets in
 * `changeSetNumber` doesn't cause a new render. Without the state, the stepper would stay at
 * `initial`.
 */
function SetCountPicker({ initial, max, onChange }: SetCountPickerProps) {
  const [sets, step] = useState(initial);
  const take = (next: number) => {
    step(next);
    onChange(next);
  };
  const label = commonTexts.sets;
  return (
    <div className={css.setCount}>
      <ValueStepper
        label={label}
        caption={label}
        value={sets}
        min={1}
        max={max}
        onChange={take}
        onHintShown={useStepperHint()}
      />
    </div>
  );
}

/**
 * Keeps the chosen number in a local variable while the dialog is open. If the dialog closes
 * without Save, the variable is dropped and the draft stays as it was.
 */
async function changeSetNumber(index: number): Promise<void> {
  const draft = readDraft();
  const before = workingSetCount(draft.blocks[index]!);
  let sets = before;
  const isSaved = await showAppModal<boolean>({
    title: builderTexts.changeSetNumber,
    body: (
      <SetCountPicker
        initial={before}
        max={maxBlockSetCount(draft, index)}
        onChange={(next) => (sets = next)}
      />
    ),
    buttons: [{ label: commonTexts.save, action: () => true }],
  });
  // Starts from the newest draft, not from the one read before the dialog opened, so that other
  // changes made since then are kept. An unchanged number, such as 3 stepped to 4 and back,
  // doesn't touch the draft.
  if (isSaved && sets !== before) changeDraft((newest) => setBlockSetCount(newest, index, sets));
}

/**
 * Needs a `to` that is an existing index, since the lookup below has no fallback. `blockActions`
 * ensures this by offering a move only if there is a neighbor on that side. The lookup takes the
 * first button in the section, so the menu has to stay ahead of other buttons in the markup.
 */
function moveTo(from: number, to: number): void {
  reorderBlock(from, to);
  // Focus the menu at the new position, so that a screen reader announces it.
  focusOnceDrawn(() => document.querySelectorAll('[data-block]')[to]!.querySelector('button'));
}

/**
 * Builds the menu from the place of the block. Of three blocks, the first gets delete, set number
 * and move down, and the middle one gets all four actions. A single block gets only the set
 * number, so the menu can't remove the last block.
 */
function blockActions(index: number, count: number): readonly ActionMenuItem[] {
  const { deleteBlock: label, changeSetNumber: setsLabel, moveUp, moveDown } = builderTexts;
  const remove = { label, action: () => deleteBlock(index), isDestructive: true };
  const up = { label: moveUp, action: () => moveTo(index, index - 1) };
  const down = { label: moveDown, action: () => moveTo(index, index + 1) };
  return [
    ...(count > 1 ? [remove] : []),
    { label: setsLabel, action: () => void changeSetNumber(index) },
    ...(index > 0 ? [up] : []),
    ...(index < count - 1 ? [down] : []),
  ];
}

interface BlockCardProps {
  /**
   * Identifies the block for the menu actions, `ItemRow` and `AddBar`, so it has to be the current
   * place in the draft, counted from 0.
   */
  readonly block: BlockData;
  readonly index: number;
  /** Number of blocks in the workout. */
  readonly count: number;
}

/** A block of movements that are done together, in rounds. */
export const BlockCard = memo(({ block, index, count }: BlockCardProps) => {
  // A block without a list counts as empty, and gets a single button for adding a movement instead
  // of the `AddBar`.
  const { blockItems = [] } = block;
  // Names count from 1, so the block at index 0 is shown as number 1.
  const name = commonTexts.blockNumber(index + 1);
  return (
    <section
      aria-label={name}
      data-block
      data-testid={`e2e:wrapper-of-day-${index}`}
      className={css.block}
    >
      <div className={css.header}>
        <div className={css.names}>
          <h2 className={css.name}>{name}</h2>
          <span className={css.sets}>
            {blockHasWarmUp(block)
              ? builderTexts.warmUpPlusNumSets(setsAfterWarmUp(block))
              : commonTexts.numSets(blockSetCount(block))}
          </span>
        </div>
        <CompactUtilityMenuButton
          about={name}
          items={blockActions(index, count)}
          cta={{ screenTitle: 'workoutDraft' }}
        />
        {count > 1 && (
          <span data-handle className={css.handle}>
            <Icon of={GripVertical} />
          </span>
        )}
      </div>
      <ul className={css.items}>
        {blockItems.map((item, position) => (
          <li key={item.id} data-item>
            <ItemRow
              block={index}
              item={item}
              isFirst={index === 0 && position === 0}
              isLast={index === count - 1 && position === blockItems.length - 1}
            />
          </li>
        ))}
      </ul>
      {blockItems.length > 0 ? (
        <>
          <div data-end className={css.end} />
          <AddBar block={index} />
        </>
      ) : (
        <div data-end className={css.empty}>
          <AppButton
            kind="transparent"
            label={builderTexts.addMove}
            leadingIcon={<Icon of={Plus} />}
            cta={{ buttonText: builderTexts.addMove }}
            testKey={`add-move-button-${index}`}
            onTap={() => addMoves(index)}
          />
        </div>
      )}
    </section>
  );
});
