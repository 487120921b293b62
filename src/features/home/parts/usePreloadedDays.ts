import { useEffect } from 'react';
import { dominantColour } from '#design/images/dominantColour.ts';
import { screenWide } from '#design/images/AssetImage.tsx';
import { preloadPicture } from '#design/images/pictures.ts';
import type { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { dayContentOf } from './todayDays.ts';
import { tilePictureSize } from './TodayTileBackground.tsx';

/** As many as have their pills in sight. */
const DAYS = 5;

function preload(day: DailySchedule): void {
  const [tile] = day.tiles;
  if (tile?.assetId === undefined) return;
  if (dayContentOf(day) === 'list')
    preloadPicture(tile.assetId, screenWide())
      .then(dominantColour) // the ground behind the cards
      .catch(() => {});
  else void preloadPicture(tile.assetId, tilePictureSize(tile));
}

/** Has the pictures and colours of the next days at hand before the member looks at them. */
export function usePreloadedDays({ dailySchedules }: Calendar, selected: string): void {
  useEffect(() => {
    const next = dailySchedules.filter(({ dateString }) => dateString > selected);
    for (const day of next.slice(0, DAYS)) preload(day);
  }, [dailySchedules, selected]);
}
