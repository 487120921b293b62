/*
 * Renders one list row with a picture for an item that the member made, either plain or with a
 * menu of actions. The same row is built for both cases, and only the case with actions wraps it
 * so that a swipe or a context menu event reaches the same list. The caller decides by passing
 * `actions` or leaving it out.
 */
import type { ReactNode } from 'react';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import type { ActionMenuItem } from '#design/layer/ActionMenu.tsx';
import { openActionDialog } from '#design/layer/openActionDialog.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { SwipeActions } from '#design/rows/SwipeActions.tsx';
import { slugify } from '#design/testKey.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import css from './OwnContentRow.module.css';

interface OwnContentRowProps {
  readonly title: string;
  readonly facts: readonly (string | undefined)[];
  readonly assetId: string | undefined;
  readonly onTap?: (() => void) | undefined;
  /** Actions in the menu of the row, which also opens with a swipe or a long press. */
  readonly actions?: readonly ActionMenuItem[] | undefined;
  /** Content at the end of the row if there are no actions. */
  readonly trailing?: ReactNode;
}

/** A custom workout or program in a list. */
export function OwnContentRow({
  title,
  facts,
  assetId,
  onTap,
  actions,
  trailing,
}: OwnContentRowProps) {
  // `actions` takes precedence over `trailing`, which is ignored as soon as there is a list. An
  // empty array is truthy, so it still gives the menu button and the wrapper below.
  const row = (
    <ListRow
      size="large"
      title={title}
      facts={facts}
      onTap={onTap}
      leading={
        <span className={css.picture}>
          <AssetImage assetId={assetId} />
        </span>
      }
      trailing={
        actions ? (
          <CompactUtilityMenuButton
            about={title}
            isVertical
            items={actions}
            cta={{ screenTitle: 'customWorkouts', screenTab: 'workoutBuilder' }}
            testKey={`e2e:${slugify(title)}-ellipsis-button`}
          />
        ) : (
          trailing
        )
      }
    />
  );
  if (!actions) return row;
  return (
    <div
      role="presentation"
      onContextMenu={(event) => {
        // Keeps the browser's own context menu from opening over the dialog.
        event.preventDefault();
        lightImpactHaptic();
        void openActionDialog(actions, title);
      }}
    >
      <SwipeActions actions={actions}>{row}</SwipeActions>
    </div>
  );
}
