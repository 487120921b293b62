/*
 * Shows one workout as a full page: its background, a heading card, the results if there is a
 * summary, and a duration slider if the workout can still be adjusted. The chosen variation ties
 * these together: it goes to the card, to the slider and to the workout opened by a tap, so they
 * work from the same choice. The slider changes it through `choose`, which also leads to a
 * debounced save.
 */
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { useScheduledCard } from '#features/content/contentTileToContentCard.ts';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import { saveVariation } from '#features/programs/saveVariation.ts';
import { openScheduleTile } from '#features/programs/schedule/openScheduleTile.ts';
import { useDebouncedSave } from '#features/programs/useDebouncedSave.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import {
  isCompletedTileKind,
  isScheduledTile,
  presentVariation,
} from '#models/schedule/scheduleTiles.ts';
import { useMemberId } from '#store/member.ts';
import { todayBreadcrumbs } from './todayBreadcrumbs.ts';
import { TodayDurationSlider } from './TodayDurationSlider.tsx';
import { TodayResults } from './TodayResults.tsx';
import { TodayTileBackground } from './TodayTileBackground.tsx';
import css from './TodayTilePage.module.css';

/**
 * Returns the maximum number of lines for the title. Completed workouts need more space for their
 * results.
 */
function useTitleLines({ workoutSummaryData, programWorkoutsData }: ContentTile): number {
  // Called before the early return, so that the hook runs in each render.
  const isNarrow = useNarrowScreen();
  if (!workoutSummaryData) return 3;
  // A title has 3 lines without results and 2 with them. Only a completed program workout on a
  // narrow screen goes down to 1.
  return programWorkoutsData && isNarrow ? 1 : 2;
}

interface TodayTilePageProps {
  readonly tile: ContentTile;
  readonly day: string;
}

/** A workout that fills the today area, with its results if it is completed. */
export function TodayTilePage({ tile, day }: TodayTilePageProps) {
  const userId = useMemberId();
  // The text that `saveVariation` returns goes to the snack bar. Without a chosen variation there
  // is neither a save nor a message.
  const [variation, choose] = useDebouncedSave(presentVariation(tile), async (context, chosen) => {
    if (chosen) context.showSnackBar(await saveVariation(userId, tile, chosen));
  });
  const card = useScheduledCard(tile, variation);
  const titleLines = useTitleLines(tile);
  const { workoutSummaryData: summary, workoutId } = tile;

  const open = () => {
    // A tap on a completed tile opens its summary and not the workout. If the summary or the
    // workout id is missing, the tap does nothing.
    if (!isCompletedTileKind(tile))
      openScheduleTile(tile, {
        fromWhere: 'home',
        breadcrumbs: todayBreadcrumbs('Planned'),
        day,
        variation,
      });
    else if (summary && workoutId !== undefined)
      openWorkoutSummary(
        { workoutHistoryId: summary.workoutActivityId, workoutId, userId },
        todayBreadcrumbs('Completed'),
      );
  };

  // A completed workout gets no slider, even if its card is adjustable.
  const isAdjusted = card.isAdjustable && !tile.completed && isScheduledTile(tile);
  return (
    <div className={css.page}>
      <TodayTileBackground tile={tile} />
      <h2 className={css.heading}>
        <ContentCard size="content" titleMaxLines={titleLines} view={card} onTap={open} />
      </h2>
      {summary && <TodayResults summary={summary} />}
      {isAdjusted && variation && (
        <TodayDurationSlider tile={tile} variation={variation} onChange={choose} />
      )}
    </div>
  );
}
