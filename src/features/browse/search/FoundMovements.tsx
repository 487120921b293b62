/*
 * Shows the movements that matched a search as a titled section, where a tap on an item opens the
 * page of that movement. The caller does the matching and hands over the finished list, so nothing
 * is loaded or filtered here.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Section } from '#design/screen/Section.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './FoundMovements.module.css';

interface FoundMovementsProps {
  readonly movements: readonly Movement[];
  readonly fromWherePage: string;
}

/** A horizontal list of movements, with two in each column. */
export function FoundMovements({ movements, fromWherePage }: FoundMovementsProps) {
  // Without matches the title and the count disappear too, so the caller can render this without
  // checking the list first.
  if (movements.length === 0) return undefined;
  // Sent along with a tap, so that the opened page knows the tab and the page it was reached from.
  const extra = { fromWhereTab: commonTexts.explore, fromWherePage };
  return (
    <Section title={commonTexts.movements} count={movements.length}>
      <ul className={css.row}>
        {movements.map(({ id, name, imageAssetId }) => (
          <li key={id}>
            <Tappable
              feedback="scale"
              className={css.movement}
              onTap={() => goTo('aboutMovement', { movementId: id, extra })}
            >
              <span className={css.picture}>
                <AssetImage assetId={imageAssetId} />
              </span>
              <span className={css.name}>{name}</span>
            </Tappable>
          </li>
        ))}
      </ul>
    </Section>
  );
}
