import { formatDate } from '#l10n/format.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { openScheduleTile } from './openScheduleTile.ts';
import { removeFromSchedule } from './planWorkout.ts';
import type { ScheduleDay } from './scheduleDays.ts';
import css from './ScheduleDaySection.module.css';
import { tileToScheduledRow } from './scheduledRows.ts';
import { ScheduledWorkoutRow } from './ScheduledWorkoutRow.tsx';

const FULL_SCHEDULE = 'Full Schedule';
const breadcrumbs = { fromWhereTab: 'home', fromWherePage: FULL_SCHEDULE };

/** True for scheduled workouts. Live classes can't be moved. */
const isMovable = ({ workoutSignupId, type }: ContentTile): boolean =>
  workoutSignupId !== undefined && type !== 'liveWorkout';

interface ScheduleDaySectionProps {
  readonly schedule: ScheduleDay;
  /** True for the first day. Its workouts can't move to an earlier one. */
  readonly isFirst: boolean;
  /** Called to move a workout to the previous or next day. */
  readonly onMove: (item: number, step: -1 | 1) => void;
}

/** A day of the schedule with its workouts. */
export function ScheduleDaySection({ schedule, isFirst, onMove }: ScheduleDaySectionProps) {
  const { day, tiles } = schedule;
  const title = formatDate(day, 'EEE, MMMM d');
  return (
    <section aria-label={title} data-block data-day={day} className={css.day}>
      <h2 className={`${css.title} ${tiles.length === 0 ? css.free : ''}`}>{title}</h2>
      {tiles.map((tile, index) => (
        <div
          key={tile.workoutSignupId ?? index}
          data-item={isMovable(tile) ? tile.workoutSignupId : 'fixed'}
          className={css.item}
        >
          <ScheduledWorkoutRow
            view={tileToScheduledRow(tile)}
            onTap={() => openScheduleTile(tile, { fromWhere: FULL_SCHEDULE, breadcrumbs, day })}
            onRemove={tile.workoutSignupId ? () => void removeFromSchedule(tile, day) : undefined}
            onMove={isMovable(tile) ? (step) => onMove(index, step) : undefined}
            isFirst={isFirst}
          />
        </div>
      ))}
      <div data-end className={css.end} />
    </section>
  );
}
