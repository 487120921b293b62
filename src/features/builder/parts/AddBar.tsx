import { Plus } from 'lucide';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { readDraft, showSetLimitDialog } from '#features/workoutDraft/currentDraft.ts';
import { workingSetCount, wouldExceedSetLimit } from '#features/workoutDraft/draft.ts';
import { addItems } from '#features/workoutDraft/editDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { BlockItemData } from '#models/builder/draft.ts';
import { restMovement } from '#models/catalogue/movementValues.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './AddBar.module.css';
import { RestPicker } from './RestPicker.tsx';

const USUAL_REST_SECONDS = 30;

/** Lets the member choose the length of a rest, and adds it to a block. */
async function addRest(block: number, sets: number): Promise<void> {
  let seconds = USUAL_REST_SECONDS;
  const isChosen = await showAppModal<boolean>({
    title: commonTexts.rest,
    body: <RestPicker initial={seconds} onChange={(next) => (seconds = next)} />,
    buttons: [{ label: builderTexts.add, action: () => true }],
  });
  if (!isChosen) return;
  const rest = BlockItemData.make({
    id: randomUuid(),
    movement: restMovement,
    startWithWarmUp: false,
    duration: Array<number>(sets).fill(seconds),
  });
  addItems(block, [rest]);
}

/**
 * Returns the number of sets for a new item of the block, and whether another movement or rest fits
 * into the set limit.
 */
function roomIn(block: number) {
  const draft = readDraft();
  const sets = workingSetCount(draft.blocks[block]!);
  const [forMove, forRest] = [false, true].map(
    (isRest) => !wouldExceedSetLimit(draft, sets, isRest),
  );
  return { sets, forMove, forRest };
}

/** Opens the movement picker for a block, or explains that the set limit is reached. */
export function addMoves(block: number): void {
  const { sets, forMove } = roomIn(block);
  if (forMove) goTo('movementPicker', { blockNumber: block, numSets: sets });
  else void showSetLimitDialog();
}

function addRestIfRoom(block: number): void {
  const { sets, forRest } = roomIn(block);
  if (forRest) void addRest(block, sets);
  else void showSetLimitDialog();
}

/** Calls `onTap` when the member taps outside the element, while `isActive` is true. */
function useTapElsewhere(isActive: boolean, onTap: () => void) {
  const element = useRef<HTMLDivElement>(null);
  const handleClick = useEffectEvent(({ target }: MouseEvent) => {
    if (!element.current?.contains(target as Node)) onTap();
  });
  useEffect(() => {
    if (!isActive) return;
    addEventListener('click', handleClick);
    return () => removeEventListener('click', handleClick);
  }, [isActive]);
  return element;
}

/** The plus button of a block. A tap shows the buttons that add a movement or a rest. */
export function AddBar({ block }: { readonly block: number }) {
  const [isOpen, setOpen] = useState(false);
  const bar = useTapElsewhere(isOpen, () => setOpen(false));
  const toggle = () => {
    const { forMove, forRest } = roomIn(block);
    if (isOpen || forMove || forRest) setOpen(!isOpen);
    else void showSetLimitDialog();
  };
  const option = (label: string, testKey: string, add: (block: number) => void) => (
    <Tappable
      cta={{ buttonText: label }}
      testKey={testKey}
      className={css.option}
      onTap={
        isOpen
          ? () => {
              setOpen(false);
              add(block);
            }
          : undefined
      }
    >
      {label}
    </Tappable>
  );
  return (
    <div ref={bar} className={css.bar}>
      {option(builderTexts.addMove, 'e2e:add_move_button', addMoves)}
      <Tappable
        feedback="none"
        label={builderTexts.add}
        cta={{ buttonText: builderTexts.add }}
        aria-expanded={isOpen}
        testKey="e2e:add_item_button"
        className={css.toggle}
        onTap={toggle}
      >
        <Icon of={Plus} />
      </Tappable>
      {option(builderTexts.addRest, 'e2e:add_rest_button', addRestIfRoom)}
    </div>
  );
}
