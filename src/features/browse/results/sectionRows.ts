import type { TilePlace } from '#features/content/openTileContent.ts';
import type { Tile } from '#models/catalogue/tile.ts';

/** A heading, or a card below it. */
export type SectionRow =
  | { readonly kind: 'heading'; readonly title: string; readonly subtitle?: string | undefined }
  | {
      readonly kind: 'tile';
      readonly section: string;
      readonly tile: Tile;
      readonly place: TilePlace;
    };

/** Returns a heading and the tiles below it. Empty if there are no tiles. */
export const sectionRows = (
  title: string,
  tiles: readonly Tile[],
  from: Pick<TilePlace, 'fromWhere' | 'breadcrumbs'>,
  subtitle?: string,
): readonly SectionRow[] =>
  tiles.length === 0
    ? []
    : [
        { kind: 'heading', title, subtitle },
        ...tiles.map((tile, index) => ({
          kind: 'tile' as const,
          section: title,
          tile,
          place: {
            ...from,
            tiles,
            position: index + 1,
            total: tiles.length,
            isProgramOpened: true,
          },
        })),
      ];
