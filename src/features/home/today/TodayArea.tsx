/*
 * Joins the day strip, the tile menu and the day's content around one selection.
 * `useSelectedHomeDay` provides the day and tile to show: the strip reports a chosen day through
 * `select`, and the content reports a changed page through `showTile`. The strip, the menu and the
 * content all take the same `day`, and the menu and the content also share `tileAt`, so the menu
 * acts on the tile that is in view.
 */
import { Ellipsis } from 'lucide';
import { memo } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Calendar } from '#models/schedule/calendar.ts';
import { isCompletedTileKind, isPlannedTileKind } from '#models/schedule/scheduleTiles.ts';
import { useMemberId } from '#store/member.ts';
import { CrossFade } from './CrossFade.tsx';
import { HomeDayStrip } from './HomeDayStrip.tsx';
import css from './TodayArea.module.css';
import { TodayDayContent } from './TodayDayContent.tsx';
import { todayTileMenu } from './todayTileMenu.ts';
import { useSelectedHomeDay } from './useSelectedHomeDay.ts';

interface TodayAreaProps {
  readonly calendar: Calendar;
  readonly today: string;
}

/**
 * The content of the selected day, with a strip to select another one. Memoized, so that it doesn't
 * re-render when the member switches tabs.
 */
export const TodayArea = memo(function TodayArea({ calendar, today }: TodayAreaProps) {
  const userId = useMemberId();
  const { day, tileAt, contentKey, select, showTile } = useSelectedHomeDay(calendar, today);
  // Undefined for a day without tiles, which therefore gets no menu.
  const tile = day.tiles[tileAt];
  // Depends on the visible tile and not on the whole day, so the menu can come and go while the
  // member pages through one day.
  const hasMenu = tile && (isPlannedTileKind(tile) || isCompletedTileKind(tile));
  return (
    <section className={css.area}>
      <div className={`${css.bar} ${hasMenu ? css.withMenu : ''}`}>
        <HomeDayStrip
          calendar={calendar}
          today={today}
          selected={day.dateString}
          onSelect={select}
        />
        {hasMenu && (
          <ActionMenu
            items={todayTileMenu(day, tileAt, userId)}
            label={commonTexts.moreInfo}
            cta={{ buttonText: commonTexts.moreInfo, screenTitle: 'app', screenTab: 'home' }}
            testKey="e2e:today_calendar-ellipsis-button"
            className={css.more}
          >
            <Icon of={Ellipsis} />
          </ActionMenu>
        )}
      </div>
      <CrossFade contentKey={contentKey}>
        <TodayDayContent day={day} today={today} tileAt={tileAt} onPageChanged={showTile} />
      </CrossFade>
    </section>
  );
});
