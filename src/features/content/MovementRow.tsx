import type { ReactNode } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { AccessoryRequiredIcon } from '#design/rows/AccessoryRequiredIcon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import {
  missingAccessories,
  movementAccessories,
  movementDisplayName,
} from '#models/catalogue/movementValues.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './MovementRow.module.css';

/** What the member looks for stands out wherever the name has it. */
function marked(name: string, searched: string): readonly ReactNode[] {
  const at = searched ? name.toLowerCase().indexOf(searched.toLowerCase()) : -1;
  if (at < 0) return [name];
  const end = at + searched.length;
  return [
    name.slice(0, at),
    <strong key={name.length} className={css.found}>
      {name.slice(at, end)}
    </strong>,
    ...marked(name.slice(end), searched),
  ];
}

interface MovementRowProps {
  readonly movement: Movement;
  /** The member has done it before. */
  readonly isDone?: boolean | undefined;
  readonly searched?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** In place of opening its page. */
  readonly onTap?: (() => void) | undefined;
  /** In place of the chevron. */
  readonly trailing?: ReactNode;
}

/** A movement in a list, which leads to its page. */
export function MovementRow({
  movement,
  isDone = false,
  searched = '',
  breadcrumbs,
  onTap = () => goTo('aboutMovement', { movementId: movement.id, extra: breadcrumbs }),
  trailing,
}: MovementRowProps) {
  const owned = useFromStore((state) => state.capability?.accessories);
  const isMissing = missingAccessories(movementAccessories(movement), owned).size > 0;
  const name = movementDisplayName(movement);
  return (
    <ListRow
      title={
        <>
          {isMissing && <AccessoryRequiredIcon title={name} />}
          {marked(name, searched)}
        </>
      }
      facts={[isDone ? commonTexts.completed : undefined]}
      leading={
        <span className={css.picture}>
          <AssetImage assetId={movement.imageAssetId} />
        </span>
      }
      trailing={trailing}
      onTap={onTap}
    />
  );
}
