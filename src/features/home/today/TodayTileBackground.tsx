import { AssetImage } from '#design/images/AssetImage.tsx';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { Size } from '#models/size.ts';
import css from './TodayTileBackground.module.css';

/** Width of a cut-out coach, as a fraction of the tile's width. */
const COACH_WIDTH = 0.6;

const isLive = ({ type }: ContentTile): boolean =>
  type === 'liveWorkout' || type === 'liveWorkoutSummary';

/**
 * Returns the approximate size of the tile's image, in pixels. The exact height depends on the
 * browser's toolbars.
 */
export const tilePictureSize = (tile: ContentTile): Size => ({
  width: (isLive(tile) ? COACH_WIDTH : 1) * innerWidth,
  height: 1.2 * innerWidth,
});

function shadeOf({ type, workoutId, completed }: ContentTile): string | undefined {
  const isCustom = type === 'customWorkout' || type === 'customWorkoutSummary';
  if (isCustom || workoutId === freeLiftWorkoutId) return css.unshaded;
  return completed ? css.dark : undefined;
}

/** The background image of a single workout. */
export function TodayTileBackground({ tile }: { readonly tile: ContentTile }) {
  return (
    <div className={`${css.ground} ${isLive(tile) ? css.live : ''} ${shadeOf(tile) ?? ''}`}>
      <AssetImage assetId={tile.assetId} size={tilePictureSize(tile)} />
    </div>
  );
}
