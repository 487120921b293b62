/*
 * Loads the live classes and the member's calendar, and shows them by day in a pager. The days
 * aren't stored, but derived on each render from the classes in the store, and only the chosen day
 * is state. `useOnResume`, `useTimeZone` and `useToday` keep the page current while it stays open.
 */
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { useTimeZone } from '#design/hooks/useTimeZone.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { comingDays, loadCalendar } from '../schedule/changeSchedule.ts';
import { LiveDayPager } from './LiveDayPager.tsx';
import { LiveScheduleDay } from './LiveScheduleDay.tsx';

/**
 * Classes without a time have no day, and so don't appear on any page.
 */
const dayOfClass = ({ utcScheduledAt }: LiveWorkout): string | undefined =>
  utcScheduledAt === undefined ? undefined : dayOf(utcScheduledAt);

const loadLiveSchedule = (userId: string) =>
  Promise.all([
    apiRequest(endpoints.studioLive, { cache: true }),
    loadCalendar(userId, comingDays()),
  ]);

/** The live classes of the next days, with the member's scheduled workouts. */
export function LiveScheduleScreen({ initialDate, extra }: PageProps<'liveSchedule'>) {
  const load = useLoad(loadLiveSchedule, useMemberId());
  useOnResume(load.reload);
  const classes = useFromStore((state) => state.liveWorkouts);
  // Either source is enough to show the scheduled workouts while the calendar is still loading.
  const hasSchedule = useFromStore((state) => Boolean(state.homeCalendar ?? state.calendar));
  // `initialDate` counts only on opening. Later changes come from taps, swipes and the line that
  // keeps the day.
  const [chosen, choose] = useState(initialDate && dayOf(initialDate));
  // Called for rendering again in a new time zone, in which a class may fall on another day.
  useTimeZone();
  const today = useToday();

  // Classes on the 16th, the 16th, without a time and on the 17th give two days. They keep the
  // order of the classes.
  const days = [...new Set(classes?.flatMap((live) => dayOfClass(live) ?? []))];
  // A missing time becomes 0, which is never in the future.
  const coming = classes?.filter(({ utcScheduledAt = 0 }) => utcScheduledAt > now());
  // The first day that still has a class to come. If all have started, the first day of the list.
  const first = days.find((day) => coming?.some((live) => dayOfClass(live) === day)) ?? days[0];
  // A chosen day without classes gives way to `first`. Storing the result during rendering makes
  // React render again at once, and it stops there because both are then equal. When the last
  // class of the 16th starts, `first` becomes the 17th, but the chosen 16th remains.
  const selected = chosen !== undefined && days.includes(chosen) ? chosen : first;
  // Keep the day selected when its classes are over.
  if (selected !== chosen && selected !== undefined) choose(selected);
  // The button gets no action if today is already selected or has no classes.
  const canShowToday = selected !== today && days.includes(today);
  return (
    <PageScaffold
      title={programsTexts.liveSchedule}
      testKey="live-schedule-screen"
      rightActions={
        <HeaderTextAction
          label={commonTexts.today}
          onTap={canShowToday ? () => choose(today) : undefined}
        />
      }
    >
      <AsyncContent
        load={load}
        // Wait for the scheduled workouts, because they are above the classes.
        value={hasSchedule || !load.busy ? selected : undefined}
        empty={<NotFoundMessage />}
      >
        {(day) => (
          <LiveDayPager days={days} selected={day} onSelect={choose}>
            {(shown) => (
              <LiveScheduleDay
                day={shown}
                classes={classes!.filter((live) => dayOfClass(live) === shown)}
                isLoaded={load.result !== undefined}
                breadcrumbs={extra}
              />
            )}
          </LiveDayPager>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
