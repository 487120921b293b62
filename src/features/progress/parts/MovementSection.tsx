import { AssetImage } from '#design/images/AssetImage.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import type { Movement } from '#models/catalogue/movement.ts';
import { movementDisplayName } from '#models/catalogue/movementValues.ts';
import css from './MovementSection.module.css';

interface MovementSectionProps {
  readonly title: string;
  readonly movements: readonly Movement[];
  readonly onTap: (movementId: string) => void;
}

/** Some of all movements, under a heading that stays while they scroll. */
export const MovementSection = ({ title, movements, onTap }: MovementSectionProps) =>
  movements.length > 0 && (
    <section aria-label={title}>
      <h2 className={css.heading}>{title}</h2>
      {movements.map((movement) => (
        <ListRow
          key={movement.id}
          title={movementDisplayName(movement)}
          leading={
            <span className={css.picture}>
              <AssetImage assetId={movement.imageAssetId} />
            </span>
          }
          onTap={() => onTap(movement.id)}
        />
      ))}
    </section>
  );
