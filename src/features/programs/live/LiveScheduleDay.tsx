/*
 * Shows one day of the live schedule: the member's own workouts, if there are any, and below them
 * the live classes. The classes come from the parent, while the member's workouts are read from
 * the store, from the home tab's data at first and from the calendar once it has loaded. Both
 * lists pass their place in the row on for analytics.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Section } from '#design/screen/Section.tsx';
import { LiveClassCard } from '#features/content/LiveClassCard.tsx';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import type { ContentTileType } from '#models/catalogue/tile.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectScheduledDays } from '#store/schedule.ts';
import { openScheduleTile } from '../schedule/openScheduleTile.ts';
import { removeFromSchedule } from '../schedule/planWorkout.ts';
import { tileToScheduledRow } from '../schedule/scheduledRows.ts';
import { ScheduledWorkoutRow } from '../schedule/ScheduledWorkoutRow.tsx';
import css from './LiveScheduleDay.module.css';

const LIVE_SCHEDULE = 'Live Schedule';
/**
 * Tiles of other types are left out of the scheduled section.
 */
const shown: readonly ContentTileType[] = [
  'liveWorkout',
  'programWorkout',
  'workout',
  'customWorkout',
];

/** Loads the number of members who have signed up for each class. */
const loadVisitors = (userId: string, ids: string) =>
  apiRequest(endpoints.liveSignupCommunityStats, {
    params: { userId },
    query: { studioLiveSessionId: ids.split(',') },
  });

interface LiveScheduleDayProps {
  /**
   * Compared with `dateString` as text, so both need the same format.
   */
  readonly day: string;
  readonly classes: readonly LiveWorkout[];
  /** True if the member's calendar has loaded since the page opened. */
  readonly isLoaded: boolean;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
}

/** The member's scheduled workouts on a day, followed by the live classes. */
export function LiveScheduleDay({
  day,
  classes,
  isLoaded,
  breadcrumbs = {},
}: LiveScheduleDayProps) {
  // `classes` can be a new array on each render, but the joined ids stay equal as long as the
  // classes are the same. Ids `a` and `b` travel as `a,b`, and `loadVisitors` splits them again,
  // so an id must not contain a comma.
  useLoad(loadVisitors, useMemberId(), classes.map(({ id }) => id).join());
  const schedule = useFromStore((state) => {
    // Until the calendar has loaded, the home tab knows the coming days better.
    const days = isLoaded ? state.calendar?.dailySchedules : selectScheduledDays(state);
    // Undefined if neither source has this day. Then there is no scheduled section.
    return days?.find(({ dateString }) => dateString === day);
  });
  // A day with a recommendation type counts as free: none of its tiles are shown as scheduled.
  const isFree = schedule?.recommendationType !== undefined;
  // A tile also needs a `workoutId` to be listed.
  const planned = schedule?.tiles.filter(
    ({ type, workoutId }) => !isFree && shown.includes(type) && workoutId !== undefined,
  );
  // Ranks start at 1: the first of three rows gets rank 1 and `numDisplayed` 3.
  const placed = (index: number, all: readonly unknown[]): EventBreadcrumbs => ({
    ...breadcrumbs,
    fromWhereRankWithinRow: index + 1,
    numDisplayed: all.length,
  });
  // A tile without a `workoutSignupId` uses its index as key and can't be removed, as it gets no
  // `onRemove`. For the class cards, the page and the row are set after the spread, so they
  // replace the values in `breadcrumbs`.
  return (
    <div>
      {planned && planned.length > 0 && (
        <Section title={homeTexts.scheduled}>
          <div className={css.rows}>
            {planned.map((tile, index) => (
              <ScheduledWorkoutRow
                key={tile.workoutSignupId ?? index}
                view={tileToScheduledRow(tile)}
                onTap={() =>
                  openScheduleTile(tile, {
                    fromWhere: LIVE_SCHEDULE,
                    breadcrumbs: placed(index, planned),
                    day,
                  })
                }
                onRemove={
                  tile.workoutSignupId ? () => void removeFromSchedule(tile, day) : undefined
                }
              />
            ))}
          </div>
        </Section>
      )}
      <Section title={commonTexts.live}>
        <div className={css.rows}>
          {classes.map((live, index) => (
            <LiveClassCard
              key={live.id}
              live={live}
              fromWhere={LIVE_SCHEDULE}
              breadcrumbs={{
                ...placed(index, classes),
                fromWherePage: 'Full Live Schedule',
                fromWhereRow: undefined,
              }}
            />
          ))}
        </div>
      </Section>
    </div>
  );
}
