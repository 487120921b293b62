/*
 * Picks one of four views for a day with `dayContentOf`, so the rules for the layout stay apart
 * from the components that draw it.
 */
import { JoinProgramTile } from './JoinProgramTile.tsx';
import css from './TodayDayContent.module.css';
import type { DayViewProps } from './todayDays.ts';
import { dayContentOf } from './todayDays.ts';
import { TodayDayView } from './TodayDayView.tsx';
import { TodayTilePager } from './TodayTilePager.tsx';

/** Shows the content of a day in the layout that fits it. */
export function TodayDayContent(props: DayViewProps) {
  const { day } = props;
  // The invitation case can read the first tile because `dayContentOf` gives this answer only
  // after finding one.
  switch (dayContentOf(day)) {
    case 'pages':
      return <TodayTilePager {...props} />;
    case 'list':
      return <TodayDayView {...props} />;
    case 'invitation':
      return <JoinProgramTile tile={day.tiles[0]!} />;
    case 'empty':
      return <div className={css.empty} />;
  }
}
