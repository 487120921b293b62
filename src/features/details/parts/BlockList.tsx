/*
 * Renders one section per block, with a summary of its rounds above a row for each movement. A tap
 * on a row opens the page of that movement and hands over the workout, the block and the set group
 * it was tapped in. If a movement has a custom description, that takes the place of the prescribed
 * sets in the facts, and the sets move below as extra content.
 */
import { memo } from 'react';
import { Section } from '#design/screen/Section.tsx';
import { MovementRow } from '#features/content/MovementRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import { prescribedSetsText } from '#l10n/setTexts.ts';
import type { BlockInfo } from '#models/builder/blocks.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './BlockList.module.css';

/**
 * The highest number of sets drawn as bars. From 7 on, the number is written out instead.
 */
const MAX_BARS = 6;

/**
 * Shows a bar for each round of a block, or their number if there are many. A warm-up is shown
 * separately.
 */
function Rounds({ block: { movements, workingSets: count } }: { readonly block: BlockInfo }) {
  // One movement with a warm-up set is enough to add the warm-up label for the whole block.
  const hasWarmUp = movements.some(({ hasWarmUpSet }) => hasWarmUpSet);
  // With 4 working sets there are 4 bars, with 7 only the text. With 0 neither is shown, though
  // the warm-up label still can be.
  const isCountable = count > 0 && count <= MAX_BARS;
  return (
    <div className={css.rounds}>
      {isCountable && (
        <figure aria-label={commonTexts.numSets(count)} className={css.bars}>
          {Array.from({ length: count }, (_, index) => (
            <i key={index} />
          ))}
        </figure>
      )}
      {count > MAX_BARS && commonTexts.numSets(count)}
      {hasWarmUp && <span>+{commonTexts.warmUp.replace('-', '')}</span>}
    </div>
  );
}

/**
 * Apart from the blocks and breadcrumbs, these props are spread into the parameters of the
 * movement page, so a field added here ends up there too.
 */
export interface BlockListProps {
  readonly blocks: readonly BlockInfo[];
  readonly workoutId: string;
  readonly programWorkoutId?: string | undefined;
  /** Shown above the title on the pages of the movements. */
  readonly workoutName: string;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** The blocks of a workout with their movements. */
export const BlockList = memo(({ blocks, breadcrumbs, ...workout }: BlockListProps) =>
  blocks.map((block) => (
    <Section key={block.number} title={commonTexts.blockNumber(block.number)}>
      <Rounds block={block} />
      {block.movements.map((done, index) => (
        <MovementRow
          key={index}
          movement={done.movement}
          facts={[done.customDescription || prescribedSetsText(done)]}
          onTap={() =>
            goTo('aboutMovement', {
              ...workout,
              movementId: done.movementId,
              blockNumber: block.number,
              setGroup: done.setGroup,
              extra: breadcrumbs,
            })
          }
        >
          {done.customDescription && <span className={css.sets}>{prescribedSetsText(done)}</span>}
        </MovementRow>
      ))}
    </Section>
  )),
);
