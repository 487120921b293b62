import { selectKnown, tileToContentCard } from '#features/content/tileToContentCard.ts';
import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { DetailsView } from './DetailsView.ts';

/** What the tile that was tapped tells already, until the rest has come. */
export function tileView(state: AppState, tile: Tile | undefined): DetailsView | undefined {
  if (!tile) return undefined;
  const card = tileToContentCard(tile, selectKnown(state));
  return {
    title: card.title,
    card,
    accessories: new Set(tile.accessories),
    actions: [],
    buttons: [],
    sections: [{ kind: 'awaited' }],
  };
}
