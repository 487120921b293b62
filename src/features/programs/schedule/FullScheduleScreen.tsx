/*
 * Shows the schedule as day sections that grow as the member scrolls, picks a month or jumps to a
 * day, and lets workouts move between those days. What is shown is derived on each render from the
 * stored calendar, the loaded range and the moves. Dragging and single steps both end in `drop`,
 * which finds a workout by block and item index in `days`, so the sections must be rendered in
 * exactly that order.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { endOfMonth } from '#design/calendar/months.ts';
import { focusOnceDrawn } from '#design/focus/focusOn.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import type { ItemPlace } from '#design/motion/dragAndDrop.ts';
import { enableDragAndDrop } from '#design/motion/dragAndDrop.ts';
import { scrollBehavior } from '#design/motion/reducedMotion.ts';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { ListEnd } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { programsTexts } from '#l10n/programs.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { FullScheduleHeader } from './FullScheduleHeader.tsx';
import css from './FullScheduleScreen.module.css';
import { isAlreadyOn, scheduleDays } from './scheduleDays.ts';
import { ScheduleDaySection } from './ScheduleDaySection.tsx';
import { useLoadedDays } from './useLoadedDays.ts';
import { useMoves } from './useMoves.ts';
import { useVisibleDay } from './useVisibleDay.ts';

const PAGE_DAYS = 30;
/**
 * The list end stops offering more once the last loaded day is this many days after the first.
 */
const MAX_DAYS = 2_922;

/**
 * The member's scheduled workouts, day by day. More days load as the member scrolls. Workouts can
 * be dragged to other days.
 */
export function FullScheduleScreen({
  initialStartDate,
  initialEndDate,
  extra,
}: PageProps<'fullSchedule'>) {
  const [opened, today] = [dayOf(initialStartDate), useToday()];
  const first = opened < today ? today : opened; // the page may have been open since yesterday
  // Limit the first load, because the URL can contain any end date. The rest loads as the member
  // scrolls.
  const [end, latest] = [dayOf(initialEndDate), dayAfter(first, PAGE_DAYS)];
  // With a first day of 1 March and an end date of 31 December, this starts with 1 to 31 March.
  const { lastDay, load, loadUntil } = useLoadedDays(
    { from: first, to: end < latest ? end : latest },
    extra !== undefined,
  );
  const schedules = useFromStore((state) => state.calendar?.dailySchedules) ?? [];
  const { moves, move } = useMoves();
  const days = scheduleDays(schedules, { from: first, to: lastDay }, moves);

  const list = useRef<HTMLDivElement>(null);
  const [month, showMonth] = useState(first);
  useVisibleDay(list, showMonth);

  // Holds the day to scroll to until its section exists. It is a ref because setting it needs no
  // render of its own.
  const target = useRef<string>(undefined);
  const goToTarget = () => {
    // A day past `lastDay` has no section yet, so the target is kept and the effect below tries
    // again when `lastDay` changes.
    if (target.current === undefined || target.current > lastDay) return;
    const section = list.current!.querySelector(`[data-day="${target.current}"]`);
    // Cleared before scrolling, so that pages loaded later don't pull the member back to this day.
    target.current = undefined;
    section?.scrollIntoView({ behavior: scrollBehavior() });
  };
  useEffect(goToTarget, [lastDay]);
  const jumpTo = (day: string) => {
    // The target must be set before `goToTarget` runs. If the last day is 31 March, a jump to 10
    // March scrolls at once, while one to 10 April waits for the days until 30 April.
    target.current = day;
    loadUntil(endOfMonth(day));
    goToTarget();
  };

  const drop = (from: ItemPlace, to: ItemPlace) => {
    const [start, end] = [days[from.block], days[to.block]];
    const tile = start?.tiles[from.item];
    // Stepping before the first day or past the last loaded one gives no `end`. Dropping on the
    // same day does nothing either, so the order within a day stays as it is.
    if (!tile || !end || start === end) return;
    if (isAlreadyOn(end, tile))
      return showAppSnackBar(programsTexts.sameWorkoutIsAlreadyScheduledForTheSameDate);
    void move({ tile, from: start.day, to: end.day, index: to.item });
  };
  const moveStep = (block: number, item: number, step: -1 | 1) => {
    drop({ block, item }, { block: block + step, item: 0 });
    // `days` is still the list of this render, so the workout is found at its old place even after
    // the drop.
    const id = days[block]!.tiles[item]!.workoutSignupId;
    // The other day renders a new element.
    focusOnceDrawn(() => list.current?.querySelector(`[data-item="${id}"] [data-handle]`));
  };
  // The drag listener is set up once, on mount. The effect event lets it use the current `days`
  // instead of those of the first render.
  const onItem = useEffectEvent(drop);
  useEffect(() => enableDragAndDrop(list.current!, { onItem: (from, to) => onItem(from, to) }), []);

  return (
    <PageScaffold testKey="full-schedule-screen" edgeToEdge>
      <FullScheduleHeader
        month={month < first ? first : month}
        firstDay={first}
        plannedDays={new Set(days.filter(({ tiles }) => tiles.length > 0).map(({ day }) => day))}
        onMonthChanged={(shown) => {
          showMonth(shown);
          loadUntil(endOfMonth(shown));
        }}
        onDaySelected={jumpTo}
      />
      <div ref={list} className={css.days}>
        {days.map((one, index) => (
          <ScheduleDaySection
            key={one.day}
            schedule={one}
            isFirst={index === 0}
            onMove={(item, step) => moveStep(index, item, step)}
          />
        ))}
      </div>
      <div className={css.end}>
        {load.error !== undefined && <LoadErrorPanel onRetry={load.reload} />}
        {load.error === undefined && lastDay < dayAfter(first, MAX_DAYS) && (
          <ListEnd
            busy={load.busy}
            next={lastDay}
            loadMore={() => loadUntil(dayAfter(lastDay, PAGE_DAYS))}
          />
        )}
      </div>
    </PageScaffold>
  );
}
