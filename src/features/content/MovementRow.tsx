import { CircleCheck } from 'lucide';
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
}

/** A movement in a list, which leads to its page. */
export const MovementRow = ({ movement, isDone, breadcrumbs }: MovementRowProps) => (
  <ListRow
    title={movementDisplayName(movement)}
    leading={
      <span className={css.picture}>
        <AssetImage assetId={movement.imageAssetId} />
      </span>
    }
    trailing={
      isDone ? <Icon of={CircleCheck} size={16} label={commonTexts.completed} /> : undefined
    }
    onTap={() => goTo('aboutMovement', { movementId: movement.id, extra: breadcrumbs })}
  />
);
