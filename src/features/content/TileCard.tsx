import { useId } from 'react';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import type { Tile } from '#models/catalogue/tile.ts';
import { useFromStore } from '#store/appStore.ts';
import { CommunityAvatars } from './CommunityAvatars.tsx';
import type { TilePlace } from './openTileContent.ts';
import { openTileContent } from './openTileContent.ts';
import { useTileCard } from './tileToContentCard.ts';

interface TileCardProps {
  readonly tile: Tile;
  readonly place: TilePlace;
  readonly size?: 'card' | 'smallCard' | undefined;
  /** Name of the row, if the page has several. */
  readonly row?: string | undefined;
  /** Replaces the default, which opens the page of the tile. */
  readonly onTap?: (() => void) | undefined;
}

/** Shows an item of the catalogue. A tap opens its page. */
export function TileCard({ tile, place, size = 'smallCard', row, onTap }: TileCardProps) {
  const view = useTileCard(tile);
  const heroTag = useId();
  const isSocial = useFromStore((state) => state.userPermissions?.publicProfile === 'public');
  const contentId = view.isProgram ? tile.programId : tile.workoutId;
  return (
    <ContentCard
      size={size}
      row={row}
      view={view}
      onTap={onTap ?? (() => openTileContent(tile, { ...place, heroTag }))}
      heroTag={heroTag}
      corner={
        isSocial &&
        contentId !== undefined && (
          <CommunityAvatars contentId={contentId} isProgram={view.isProgram ?? false} />
        )
      }
    />
  );
}
