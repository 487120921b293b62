/*
 * Shows a day as a heading above a row of cards, one for each tile. The row reports page changes
 * to the parent, which passes the index of the visible tile back as `tileAt`, and the background
 * takes its color from that tile's image. Each card builds its own breadcrumbs and tap action. A
 * live class that is found in the store gets a different kind of card.
 */
import { useId } from 'react';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { FittedText } from '#design/text/FittedText.tsx';
import { useScheduledCard } from '#features/content/contentTileToContentCard.ts';
import { LiveClassCard } from '#features/content/LiveClassCard.tsx';
import { openScheduleTile } from '#features/programs/schedule/openScheduleTile.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectWelcomeName } from '#store/member.ts';
import { placedBreadcrumbs, todayBreadcrumbs } from './todayBreadcrumbs.ts';
import { TodayDayBackground } from './TodayDayBackground.tsx';
import type { DayViewProps } from './todayDays.ts';
import css from './TodayDayView.module.css';
import { selectUserGoalName, todayTileSubtitle, todayTitle } from './todayTexts.ts';

interface PageProps {
  readonly day: DailySchedule;
  readonly index: number;
  readonly tile: ContentTile;
}

function DayViewItem({ day, index, tile }: PageProps) {
  const card = useScheduledCard(tile);
  // False for other types of tiles, and undefined while the store has no live classes or none with
  // this id. In these cases the tile falls through to the ordinary card.
  const live = useFromStore(
    ({ liveWorkouts }) =>
      tile.type === 'liveWorkout' &&
      liveWorkouts?.find(({ id }) => id === tile.studioLiveSessionId),
  );
  // The card and the call that opens the workout must get the same tag. `useId` keeps it distinct
  // from the tags of the other cards.
  const heroTag = useId();
  const isDailyLift = tile.type === 'dailyLift';
  // The second of three tiles, at index 1, is reported with rank 2 of 3. A daily lift is reported
  // without a position.
  const breadcrumbs = isDailyLift ? todayBreadcrumbs('Razar Ozav') : placedBreadcrumbs(day, index);
  // Stands after the hooks, because React needs the same hooks in each render, even if the live
  // class appears in the store later.
  if (live)
    return <LiveClassCard live={live} showDate fromWhere="home" breadcrumbs={breadcrumbs} />;
  const open = () =>
    openScheduleTile(tile, { fromWhere: 'home', breadcrumbs, day: day.dateString, heroTag });
  return <ContentCard size="card" view={card} onTap={open} heroTag={heroTag} />;
}

/** A day with several scheduled or suggested workouts. */
export function TodayDayView({ day, today, tileAt, onPageChanged }: DayViewProps) {
  const name = useFromStore(selectWelcomeName);
  const goal = useFromStore(selectUserGoalName);
  const isNarrow = useNarrowScreen();
  return (
    <div className={css.view}>
      <TodayDayBackground assetId={day.tiles[tileAt]?.assetId} />
      <div className={css.heading}>
        <h2 className={css.title}>
          <FittedText lines={isNarrow ? 1 : 2} smallest={20}>
            {todayTitle(day.dateString, today, name)}
          </FittedText>
        </h2>
        <p className={css.subtitle}>{todayTileSubtitle(day, today, goal)}</p>
      </div>
      <ContentRow
        itemWidth="100%"
        testKey="e2e:today-tile-workout-slider"
        onPageChanged={onPageChanged}
      >
        {day.tiles.map((tile, index) => (
          <DayViewItem key={index} day={day} index={index} tile={tile} />
        ))}
      </ContentRow>
    </div>
  );
}
