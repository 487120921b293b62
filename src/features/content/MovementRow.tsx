import { CircleCheck } from 'lucide';
import type { ReactNode } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName } from '#models/catalogue/movementValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './MovementRow.module.css';

interface MovementRowProps {
  readonly movement: Movement;
  /** The member has done it before. */
  readonly isDone: boolean;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** In place of opening its page. */
  readonly onTap?: (() => void) | undefined;
  /** In place of the sign that it was done. */
  readonly trailing?: ReactNode;
}

/** A movement in a list, which leads to its page. */
export const MovementRow = ({
  movement,
  isDone,
  breadcrumbs,
  onTap = () => goTo('aboutMovement', { movementId: movement.id, extra: breadcrumbs }),
  trailing,
}: MovementRowProps) => (
  <ListRow
    title={movementDisplayName(movement)}
    leading={
      <span className={css.picture}>
        <AssetImage assetId={movement.imageAssetId} />
      </span>
    }
    trailing={
      trailing ??
      (isDone ? <Icon of={CircleCheck} size={16} label={commonTexts.completed} /> : undefined)
    }
    onTap={onTap}
  />
);
