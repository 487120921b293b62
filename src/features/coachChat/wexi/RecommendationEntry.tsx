import { Tappable } from '#design/buttons/Tappable.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import type { TilePlace } from '#features/content/openTileContent.ts';
import { openTileContent } from '#features/content/openTileContent.ts';
import { useTileCard } from '#features/content/tileToContentCard.ts';
import { commonTexts } from '#l10n/common.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './RecommendationEntry.module.css';

function useCoachNames(coachIds: readonly string[]): string | undefined {
  const coaches = useFromStore((state) => state.coaches);
  const names = coachIds.flatMap((id) => {
    const coach = coaches?.get(id);
    return coach ? [coachDisplayName(coach)] : [];
  });
  return names.length > 1 ? `${names.length} ${commonTexts.coaches}` : names[0];
}

interface RecommendationEntryProps {
  readonly tile: Tile;
  readonly place: TilePlace;
  readonly coachIds: readonly string[];
}

/** One of the further recommendations. */
export function RecommendationEntry({ tile, place, coachIds }: RecommendationEntryProps) {
  const view = useTileCard(tile);
  const coaches = useCoachNames(coachIds);
  // Where there is room for one alone, a card names the first.
  const goal = useFromStore(({ goals }) =>
    (tile.goalIds ?? []).flatMap((id) => goals?.get(id)?.name ?? []).join('\u00a0• '),
  );
  return (
    <Tappable className={css.entry} onTap={() => openTileContent(tile, place)}>
      <span className={css.picture}>
        <AssetImage assetId={tile.assetId} />
      </span>
      <span className={css.text}>
        {view.title}
        {coaches && <span className={css.facts}>{coaches}</span>}
        <span className={css.facts}>
          {workoutFactsLine({ ...view, goal: view.isProgram ? goal : undefined })}
        </span>
      </span>
    </Tappable>
  );
}
