/*
 * Draws one workout of the schedule, with controls that depend on the callbacks it gets. A tap
 * handler makes the content tappable, a remove handler adds a swipe action and a menu entry, and a
 * move handler replaces the compact menu with a drag handle that opens a fuller one. Without
 * callbacks the row only displays the workout.
 */
import { GripVertical } from 'lucide';
import type { KeyboardEvent } from 'react';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { SwipeActions } from '#design/rows/SwipeActions.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { useFromStore } from '#store/appStore.ts';
import type { ScheduledRowView } from './scheduledRows.ts';
import css from './ScheduledWorkoutRow.module.css';

interface ScheduledWorkoutRowProps {
  readonly view: ScheduledRowView;
  readonly onTap?: (() => void) | undefined;
  /** Called when the member removes the workout with the menu or a swipe. */
  readonly onRemove?: (() => void) | undefined;
  /** Called when the member moves the workout up or down. Adds a handle for dragging. */
  readonly onMove?: ((step: -1 | 1) => void) | undefined;
  /** True if the workout can't move up. */
  readonly isFirst?: boolean | undefined;
}

function Content({ view }: Pick<ScheduledWorkoutRowProps, 'view'>) {
  // The coach is looked up in the store, and the line is left out while the coach isn't there.
  const coach = useFromStore((state) => state.coaches?.get(view.coachId ?? ''));
  return (
    <>
      <span className={css.picture}>
        <AssetImage assetId={view.assetId} />
      </span>
      <span className={css.text}>
        {view.liveType && (
          <TagChip text={view.liveType === 'encore' ? commonTexts.encore : commonTexts.live} />
        )}
        <span className={css.title}>{view.title}</span>
        {coach && <span className={css.facts}>{commonTexts.coach(coachDisplayName(coach))}</span>}
        <span className={css.facts}>{view.facts}</span>
      </span>
    </>
  );
}

/** A scheduled workout. */
export function ScheduledWorkoutRow({
  view,
  onTap,
  onRemove,
  onMove,
  isFirst = false,
}: ScheduledWorkoutRowProps) {
  const about = view.title ?? commonTexts.workout;
  // One list serves the compact menu, the menu of the handle and the swipe, so removing works the
  // same in all three. It is undefined if the workout can't be removed.
  const remove = onRemove && [{ label: commonTexts.remove, isDestructive: true, action: onRemove }];
  const moveByKey = (event: KeyboardEvent) => {
    // Other keys give undefined and keep their normal effect. `isFirst` isn't checked here:
    // ArrowUp on the first day still calls `onMove(-1)`, so the caller has to ignore a step that
    // leads nowhere.
    const step = { ArrowUp: -1, ArrowDown: 1 }[event.key] as -1 | 1 | undefined;
    if (!step) return;
    // Keeps the arrow keys from also scrolling the page.
    event.preventDefault();
    onMove?.(step);
  };
  const row = (
    <div className={css.row}>
      {onTap ? (
        <Tappable onTap={onTap} className={css.content}>
          <Content view={view} />
        </Tappable>
      ) : (
        <div className={css.content}>
          <Content view={view} />
        </div>
      )}
      {remove && !onMove && <CompactUtilityMenuButton about={about} isVertical items={remove} />}
      {onMove && (
        <ActionMenu
          label={`${commonTexts.utilityMenu}: ${about}`}
          className={css.handle}
          data-handle
          onKeyDown={moveByKey}
          items={[
            ...(isFirst ? [] : [{ label: builderTexts.moveUp, action: () => onMove(-1) }]),
            { label: builderTexts.moveDown, action: () => onMove(1) },
            ...(remove ?? []),
          ]}
        >
          <Icon of={GripVertical} />
        </ActionMenu>
      )}
    </div>
  );
  // The swipe wrapper is added only if there is an action to reveal.
  return remove ? <SwipeActions actions={remove}>{row}</SwipeActions> : row;
}
