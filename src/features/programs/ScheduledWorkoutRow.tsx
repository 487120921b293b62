/*
 * Shows one scheduled workout with its picture, title, coach and facts, and optionally lets the
 * member remove it. The same list of actions feeds the menu button and the swipe, so both offer
 * the same thing.
 */
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { SwipeActions } from '#design/rows/SwipeActions.tsx';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { useFromStore } from '#store/appStore.ts';
import type { ScheduledRowView } from './scheduledRows.ts';
import css from './ScheduledWorkoutRow.module.css';

interface ScheduledWorkoutRowProps {
  readonly view: ScheduledRowView;
  /** Offered by a menu and by a swipe. */
  readonly onRemove?: (() => void) | undefined;
}

/** A workout on a day of the schedule. */
export function ScheduledWorkoutRow({ view, onRemove }: ScheduledWorkoutRowProps) {
  // Undefined while the coaches are not in the store or if the workout has no known coach. The row
  // then leaves out the coach line.
  const coach = useFromStore((state) => state.coaches?.get(view.coachId ?? ''));
  // Stays undefined without `onRemove`, which removes both the menu button and the swipe wrapper.
  const actions = onRemove && [
    { label: programsTexts.remove, isDestructive: true, action: onRemove },
  ];
  // Any live type other than "encore" gets the live tag, and a workout without a live type gets no
  // tag.
  const row = (
    <div className={css.row}>
      <span className={css.picture}>
        <AssetImage assetId={view.assetId} />
      </span>
      <div className={css.text}>
        {view.liveType && (
          <TagChip text={view.liveType === 'encore' ? commonTexts.encore : commonTexts.live} />
        )}
        <p className={css.title}>{view.title}</p>
        {coach && <p className={css.facts}>{commonTexts.coach(coachDisplayName(coach))}</p>}
        <p className={css.facts}>{view.facts}</p>
      </div>
      {actions && <CompactUtilityMenuButton isVertical items={actions} />}
    </div>
  );
  return actions ? <SwipeActions actions={actions}>{row}</SwipeActions> : row;
}
