/*
 * Renders one tile group as a section with its title, its description if there is one, and a row
 * of cards for the tiles whose type is in `kinds`.
 */
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { TileCard } from '#features/content/TileCard.tsx';
import type { TileGroup, TileType } from '#models/catalogue/tile.ts';
import css from './ContentGroupRow.module.css';

/**
 * Tiles of other types are dropped silently, so a group without these types still shows its title.
 */
const kinds: readonly TileType[] = ['workout', 'customWorkout', 'program'];

/** A row of related workouts and programs, with a description. */
export function ContentGroupRow({ group }: { readonly group: TileGroup }) {
  const { title, description, tiles } = group;
  const breadcrumbs = {
    fromWherePage: 'Info Vid',
    fromWhereRow: `Post InfoVid - ${title}`,
  };
  // `position` and `total` count the dropped tiles too: if the second of three tiles is dropped,
  // the cards report positions 1 and 3 of 3.
  return (
    <section>
      <h2 className={css.title}>{title}</h2>
      {description && <p className={css.description}>{description}</p>}
      <ContentRow>
        {tiles.flatMap((tile, index) =>
          kinds.includes(tile.type)
            ? [
                <TileCard
                  key={index}
                  size="card"
                  tile={tile}
                  place={{
                    fromWhere: 'Home',
                    breadcrumbs,
                    position: index + 1,
                    total: tiles.length,
                  }}
                />,
              ]
            : [],
        )}
      </ContentRow>
    </section>
  );
}
