/*
 * Lists the movements of a finished workout in one section per block, with their sets, swap labels
 * and clip counts. The blocks are derived from the movements that have sets, and the store's
 * movements help to describe the sets. Whose workout it is decides where a tap leads and how drop
 * sets are worded. The clips are optional and only add to the rows.
 */
import { ChevronRight } from 'lucide';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { RowPicture } from '#design/rows/RowPicture.tsx';
import { Section } from '#design/screen/Section.tsx';
import { ClipCounts, ClipCountsToCome } from '#features/formFeedback/cards/ClipCounts.tsx';
import { ClipsBanner } from '#features/formFeedback/cards/ClipsBanner.tsx';
import type { SetClip } from '#features/formFeedback/setClips.ts';
import { useClipsHint } from '#features/formFeedback/useClipNews.ts';
import { commonTexts } from '#l10n/common.ts';
import { describeMovementSets } from '#l10n/setTexts.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import type { MovementSummary } from '#models/progress/movementStatistics.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './Summary.module.css';

interface DoneMovementsProps {
  readonly history: WorkoutHistory;
  readonly isOwn: boolean;
  readonly breadcrumbs: EventBreadcrumbs;
  /** The filmed clips. Undefined while they are loading, and for workouts of others. */
  readonly clips?: readonly SetClip[] | undefined;
  readonly areClipsLoading?: boolean | undefined;
}

/** Returns a label if the movement was replaced by another one, or is a replacement. */
function swapText(movement: MovementSummary, block: readonly MovementSummary[]) {
  // Checked first, so a replacement that was itself replaced is labelled as a replacement.
  if (movement.originalMovementId !== undefined) return summariesTexts.replacement;
  // Only the same block is searched. The same movement in another block gets no label from this
  // swap.
  const isReplaced = block.some((one) => one.originalMovementId === movement.movementId);
  return isReplaced ? summariesTexts.replaced : undefined;
}

/** The completed movements of a workout, grouped by block. */
export function DoneMovements(props: DoneMovementsProps) {
  const { history, isOwn, breadcrumbs, clips, areClipsLoading = false } = props;
  const movements = useFromStore((state) => state.movements);
  const { movementSets = [] } = history;
  // Decides only which blocks appear. A block with one completed movement also lists its movements
  // without sets, while a block in which nothing was done is left out.
  const done = movementSets.filter(({ sets = [] }) => sets.length > 0);
  // The set removes duplicates and keeps the order of first appearance, which becomes the order of
  // the sections. A missing number counts as block 1, and the filter below must use the same
  // default, or such movements would vanish from their section.
  const numbers = new Set(done.map(({ blockNumber = 1 }) => blockNumber));

  // The index is the position in the whole workout, not in the block. It is found by identity,
  // which works because the blocks hold the same objects as the full list. For the workout of
  // another member, a tap opens the general page of the movement, and only if the store knows that
  // movement.
  const open = (movement: MovementSummary): void => {
    const { movementId } = movement;
    if (isOwn)
      goTo('movementSummary', {
        workoutHistoryId: history.id,
        fromWhere: 'workoutSummary',
        index: movementSets.indexOf(movement),
        movementId,
        workoutId: history.id,
        extra: breadcrumbs,
      });
    else if (movements?.has(movementId)) goTo('aboutMovement', { movementId, extra: breadcrumbs });
  };
  const setsText = ({ movementId, sets = [] }: MovementSummary): string => {
    // A single drop set is enough to replace the description of all sets of the movement.
    if (!sets.some(({ dropSet }) => dropSet))
      return describeMovementSets(history.workoutType, sets, movements?.get(movementId));
    return isOwn ? `${commonTexts.dropSet} - ${commonTexts.liftToFailure}` : commonTexts.dropSet;
  };
  const hint = useClipsHint(clips);
  const blocks = [...numbers].map((number) => {
    const block = movementSets.filter(({ blockNumber = 1 }) => blockNumber === number);
    return (
      <Section key={number} title={commonTexts.blockNumber(number)}>
        {block.map((movement, index) => {
          const { movementId, movementName, assetId, description, isInactiveMovement } = movement;
          // Rests and inactive movements get neither a chevron nor a tap action.
          const canOpen = movementId !== restMovementId && !isInactiveMovement;
          const swap = swapText(movement, block);
          return (
            <ListRow
              key={index}
              title={
                <span className={isInactiveMovement ? css.inactiveTitle : undefined}>
                  {movementName ?? commonTexts.unknownMovement}
                </span>
              }
              facts={[description, setsText(movement)]}
              leading={
                <RowPicture
                  assetId={assetId}
                  className={isInactiveMovement ? css.inactivePicture : undefined}
                />
              }
              trailing={canOpen && <Icon of={ChevronRight} className={css.chevron} />}
              onTap={canOpen ? () => open(movement) : undefined}
            >
              {swap && <TagChip text={swap} />}
              {areClipsLoading && <ClipCountsToCome />}
              {clips && <ClipCounts sets={movement.sets} />}
            </ListRow>
          );
        })}
      </Section>
    );
  });
  // The banner needs at least one clip. The counts in the rows appear as soon as the clips are
  // defined, even if the list is empty.
  return (
    <>
      {clips && clips.length > 0 && <ClipsBanner />}
      <div ref={hint}>{blocks}</div>
    </>
  );
}
