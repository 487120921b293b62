import { useCallback, useEffect } from 'react';
import type { ImageSpec } from '#design/images/imageSpec.ts';
import { screenWide } from '#design/images/imageSpec.ts';
import { cacheDominantColorOf16x9Asset } from '#design/images/palette/dominantColor.ts';
import { useImagePagePreloader } from '#design/images/useImagePagePreloader.ts';
import type { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { dayContentOf } from './todayDays.ts';
import { tilePictureSize } from './TodayTileBackground.tsx';

/** As many as have their pills in sight. */
const DAYS = 5;

function pictureOf(day: DailySchedule | undefined): ImageSpec | undefined {
  const [tile] = day?.tiles ?? [];
  if (day === undefined || tile?.assetId === undefined) return undefined;
  const { assetId } = tile;
  return dayContentOf(day) === 'list' ? screenWide(assetId) : { assetId, ...tilePictureSize(tile) };
}

/** Has the pictures and colours of the days from this one on at hand before the member looks at them. */
export function usePreloadedDays({ dailySchedules }: Calendar, first: string): void {
  const page = dailySchedules.filter(({ dateString }) => dateString < first).length;
  const specOf = useCallback((at: number) => pictureOf(dailySchedules[at]), [dailySchedules]);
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
