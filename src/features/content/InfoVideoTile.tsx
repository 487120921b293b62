/*
 * Shows a video as a tile with its picture, training type, title, length and a mark if it has been
 * completed. A tap hands the player this video together with those that come after it in the list.
 * A tile that isn't playable keeps the same content but loses the tap handler and the play icon.
 */
import { Check, GraduationCap, Play, Smartphone } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './InfoVideoTile.module.css';
import { openInfoVideoPlayer } from './openTileContent.ts';

interface InfoVideoTileProps {
  readonly tile: InfoVidTile;
  /** The videos of the list. Those after this one play next. */
  readonly playlist?: readonly InfoVidTile[] | undefined;
  readonly layout: 'vertical' | 'horizontal' | 'horizontalSmall';
  /** False if the tile only shows the next video. Defaults to true. */
  readonly playable?: boolean | undefined;
}

/** Shows a short explanatory video. */
export function InfoVideoTile({
  tile,
  playlist = [],
  layout,
  playable = true,
}: InfoVideoTileProps) {
  const { title, assetId, duration, completed, trainingTypeIds } = tile;
  // Only the first training type of the video counts. If none is found in the store, the tile
  // shows the graduation cap and the general label instead of the phone and the type's name.
  const trainingType = useFromStore((state) =>
    state.trainingTypes?.get(trainingTypeIds?.[0] ?? ''),
  );
  // The tile is found by identity, so it should be the same object as in the list. In a list A, B,
  // C, tile B is at index 1, the slice starts at 2, and the player gets B, C. A tile that isn't in
  // the list gives -1 + 1 = 0, so the whole list follows it.
  const following = playlist.slice(playlist.indexOf(tile) + 1);
  const play = () => openInfoVideoPlayer([tile, ...following]);
  return (
    <Tappable
      feedback="scale"
      className={`${css.tile} ${css[layout] ?? ''}`}
      onTap={playable ? play : undefined}
    >
      <AssetImage assetId={assetId} />
      {completed && (
        <span className={css.completed}>
          <CircleIconBadge icon={Check} color="#ffffff" label={commonTexts.completed} />
        </span>
      )}
      <span className={css.chips}>
        <TagChip icon={<Icon of={trainingType ? Smartphone : GraduationCap} />} />
        <TagChip text={trainingType?.name || commonTexts.wexal101} />
      </span>
      <span className={css.title}>{title}</span>
      <span className={css.minutes}>
        {duration !== undefined && `${durationMinutes(duration)} ${commonTexts.min}`}
      </span>
      {playable && (
        <span className={css.play}>
          <Icon of={Play} />
        </span>
      )}
    </Tappable>
  );
}
