/*
 * Warms up pictures for a window of days that begins at a given date. The date is turned into an
 * index into the schedules, which both the image preloader and the color effect use. Days shown as
 * a list also get the dominant color of their picture cached.
 */
import { useCallback, useEffect } from 'react';
import type { ImageSpec } from '#design/images/imageSpec.ts';
import { screenWide } from '#design/images/imageSpec.ts';
import { cacheDominantColorOf16x9Asset } from '#design/images/palette/dominantColor.ts';
import { useImagePagePreloader } from '#design/images/useImagePagePreloader.ts';
import type { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { dayContentOf } from './todayDays.ts';
import { tilePictureSize } from './TodayTileBackground.tsx';

/** Number of days that are visible at the same time. */
const DAYS = 5;

function pictureOf(day: DailySchedule | undefined): ImageSpec | undefined {
  // Only the first tile counts. A missing day and a day without tiles both end in `undefined`, so
  // indexes past the end of the calendar are harmless.
  const [tile] = day?.tiles ?? [];
  if (day === undefined || tile?.assetId === undefined) return undefined;
  const { assetId } = tile;
  return dayContentOf(day) === 'list' ? screenWide(assetId) : { assetId, ...tilePictureSize(tile) };
}

/** Loads the images and colors of the visible days in advance, starting with this day. */
export function usePreloadedDays({ dailySchedules }: Calendar, first: string): void {
  // Counting the earlier days gives the index of `first`, provided the schedules are sorted by
  // date. Dates such as '2026-12-30' compare correctly as strings. With two earlier days the page
  // is 2, and the window covers indexes 2 to 6.
  const page = dailySchedules.filter(({ dateString }) => dateString < first).length;
  const specOf = useCallback((index: number) => pictureOf(dailySchedules[index]), [dailySchedules]);
  useImagePagePreloader(page, DAYS, specOf);
  useEffect(() => {
    const lists = dailySchedules
      .slice(page, page + DAYS)
      .filter((day) => dayContentOf(day) === 'list');
    for (const { tiles } of lists) {
      const assetId = tiles[0]?.assetId;
      if (assetId !== undefined) void cacheDominantColorOf16x9Asset(assetId);
    }
  }, [dailySchedules, page]);
}
