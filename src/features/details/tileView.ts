import { selectKnown, tileToContentCard } from '#features/content/tileToContentCard.ts';
import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { DetailsView } from './DetailsView.ts';

/**
 * Returns a preview of a details page with the data of the tapped tile, which is shown while the
 * page is loading.
 */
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
