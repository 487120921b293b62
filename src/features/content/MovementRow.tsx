/*
 * Renders a movement as a list row, with the searched text highlighted in its name and an icon in
 * front if the member lacks an accessory for it. The name is worked out once and serves the test
 * key, the icon and the highlighting. Rests use the same row with a bed icon, and can't be tapped.
 */
import { Bed } from 'lucide';
import type { ReactNode } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { AccessoryRequiredIcon } from '#design/rows/AccessoryRequiredIcon.tsx';
import type { ListRowProps } from '#design/rows/ListRow.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import {
  missingAccessories,
  movementAccessories,
  movementDisplayName,
  restMovementId,
} from '#models/catalogue/movementValues.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './MovementRow.module.css';

/** Highlights all occurrences of the search text in a name. */
function marked(name: string, searched: string): readonly ReactNode[] {
  // An empty search must not reach indexOf, which would find it at 0 each time, and the recursion
  // would never end.
  const index = searched ? name.toLowerCase().indexOf(searched.toLowerCase()) : -1;
  if (index < 0) return [name];
  // Searching "row" in "Row to Row" gives an empty text, a marked "Row", " to ", a marked "Row"
  // and an empty text. The original case is kept, as only the comparison uses lower case. The rest
  // gets shorter with every call, so its length (10, then 7) makes a unique key.
  const end = index + searched.length;
  return [
    name.slice(0, index),
    <strong key={name.length} className={css.found}>
      {name.slice(index, end)}
    </strong>,
    ...marked(name.slice(end), searched),
  ];
}

interface MovementRowProps extends Pick<
  ListRowProps,
  'facts' | 'trailing' | 'isChosen' | 'children' | 'testKey'
> {
  /** Undefined if the movement is no longer in the catalogue. */
  readonly movement: Movement | undefined;
  /** True if the member has done the movement before. */
  readonly isDone?: boolean | undefined;
  readonly searched?: string | undefined;
  readonly onTap: () => void;
}

/** A movement in a list, or a rest between movements. */
export function MovementRow({
  movement,
  isDone = false,
  searched = '',
  facts = [],
  onTap,
  ...row
}: MovementRowProps) {
  const owned = useFromStore((state) => state.capability?.accessories);
  // For a movement that is no longer known this is undefined, so no icon appears and the row only
  // has the fallback name.
  const isMissing = movement && missingAccessories(movementAccessories(movement), owned).size > 0;
  const name = movement ? movementDisplayName(movement) : commonTexts.unknownMovement;
  const isRest = movement?.id === restMovementId;
  // The remaining props come after the default test key, so a caller's own key replaces it.
  return (
    <ListRow
      testKey={`e2e:movement-item-${slugify(name)}`}
      {...row}
      title={
        <>
          {isMissing && <AccessoryRequiredIcon title={name} />}
          {marked(name, searched)}
        </>
      }
      facts={[isDone ? commonTexts.completed : undefined, ...facts]}
      leading={
        <span className={css.picture}>
          {isRest ? <Icon of={Bed} /> : <AssetImage assetId={movement?.imageAssetId} />}
        </span>
      }
      onTap={isRest ? undefined : onTap}
    />
  );
}
