/*
 * Lays out the tiles of a day as full pages in a row and marks the current one with dots, using
 * the index that the parent passes back after a page change.
 */
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { PageDots } from '#design/figures/PageDots.tsx';
import type { DayViewProps } from './todayDays.ts';
import { TodayTilePage } from './TodayTilePage.tsx';
import css from './TodayTilePager.module.css';

/** A pager with the workouts of a day. */
export function TodayTilePager({ day, tileAt, onPageChanged }: DayViewProps) {
  const { tiles, dateString } = day;
  // A single workout gets no dots, as there is no other page to point to.
  return (
    <div className={css.pager}>
      <ContentRow isPager onPageChanged={onPageChanged}>
        {tiles.map((tile, index) => (
          <TodayTilePage key={index} tile={tile} day={dateString} />
        ))}
      </ContentRow>
      {tiles.length > 1 && (
        <div className={css.dots}>
          <PageDots count={tiles.length} current={tileAt} />
        </div>
      )}
    </div>
  );
}
