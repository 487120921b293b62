/*
 * Shows one measure of a movement as a bar chart, with the sets of the selected workout below it.
 * The statistics are requested page by page, but the chart reads them from the store. The
 * selection is kept as ids and turned into a bar on each render. While the wanted workout isn't
 * among the loaded ones, an effect requests further pages until it turns up, the pages run out or
 * a request fails. The selected bar then decides which workout ChosenWorkout loads.
 */
import { Trophy } from 'lucide';
import { useState } from 'react';
import { ScrollableColumnChart } from '#design/charts/ScrollableColumnChart.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { screenWidth } from '#design/measure/screenWidth.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatCompactNumber, formatDate, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { summaryDisplayTime } from '#models/activity/historyTime.ts';
import type { PersonalRecordType } from '#models/catalogue/movementSet.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import type {
  ActivityMovementStatistic,
  PersonalRecordStatistic,
} from '#models/progress/movementStatistics.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { movementAxisTop, movementMeasures } from '../movementMeasures.ts';
import { loadMovementInWorkout, movementStatisticPages } from '../progressRequests.ts';
import css from './MovementProgress.module.css';
import { RecordHeader } from './RecordHeader.tsx';
import { MovementBlock } from './SetRows.tsx';
import { useLastKnownValue } from './useLastKnownValue.ts';

interface ChosenWorkoutProps {
  readonly movementId: string;
  readonly workoutActivityId: string;
  readonly type: PersonalRecordType;
}

/** The member's sets of the movement in the selected workout. */
function ChosenWorkout({ movementId, workoutActivityId, type }: ChosenWorkoutProps) {
  // The heading takes the program's name first, then the workout's own name. If both are missing,
  // a custom workout gets the text for free lifts, and other workouts get an empty heading.
  const load = useLoad(loadMovementInWorkout, useMemberId(), movementId, workoutActivityId);
  return (
    <AsyncContent load={load} value={load.result}>
      {(workout) => (
        <>
          <h2 className={css.workout}>
            {workout.programName ??
              workout.name ??
              (workout.workoutType === 'custom' && progressTexts.freeLiftWorkout)}
          </h2>
          {workout.isInProgram && workout.workoutNumber !== undefined && (
            <p className={css.number}>{commonTexts.workoutNum(workout.workoutNumber)}</p>
          )}
          <p className={css.date}>{formatDate(summaryDisplayTime(workout))}</p>
          {workout.movementSets?.map((movement, _, all) => (
            <MovementBlock
              key={movement.blockNumber}
              type={type}
              movement={movement}
              isOneOfMany={all.length > 1}
            />
          ))}
        </>
      )}
    </AsyncContent>
  );
}

interface MovementStatisticProps {
  readonly movementId: string;
  readonly type: PersonalRecordType;
  /**
   * Without a record, the chart has no header above it and no reference line.
   */
  readonly record: PersonalRecordStatistic | undefined;
  /** Id of the workout from which the member opened the page. */
  readonly workoutActivityId: string | undefined;
}

/**
 * Returns an empty text for a date that can't be parsed, so that the label stays blank.
 */
const dateText = (date: string, pattern: string): string => {
  const at = parseDateTime(date);
  return at === undefined ? '' : formatDate(at, pattern);
};

/**
 * An undefined blockNumber stands for any block. The page is opened with the id of a workout only,
 * whereas a tap on a bar supplies both values.
 */
type Choice = Pick<ActivityMovementStatistic, 'workoutActivityId' | 'blockNumber'>;

/**
 * For a workout with blocks 1 and 2, a choice without a block number matches both of its
 * statistics, and a choice with block number 2 matches only the second.
 */
const isChosen = (one: ActivityMovementStatistic, { workoutActivityId, blockNumber }: Choice) =>
  one.workoutActivityId === workoutActivityId &&
  (blockNumber === undefined || one.blockNumber === blockNumber);

/** A chart of one measure of a movement, such as volume, with a bar for each workout. */
export function MovementStatistic({
  movementId,
  type,
  record,
  workoutActivityId,
}: MovementStatisticProps) {
  const measure = movementMeasures[type];
  const pages = usePagination(movementStatisticPages, useMemberId(), movementId, type);
  useReloadWhenStale(pages, 'workouts');
  const current = useFromStore((state) => measure.statisticIn(state)?.get(movementId));
  const statistic = useLastKnownValue(current, pages);
  // A generic movement gets no record header, though its chart can still have the reference line.
  const isGeneric = useFromStore((state) => state.movements?.get(movementId)?.isGeneric);
  const { activityMovementStats = [] } = statistic ?? {};
  // Workouts without a value have no bar.
  const workouts = activityMovementStats.filter(({ value }) => value !== 0);
  // Select by id, because indexes change while older workouts load. A workout can have several
  // blocks.
  const [choice, choose] = useState<Choice | undefined>(
    workoutActivityId === undefined ? undefined : { workoutActivityId, blockNumber: undefined },
  );
  // The second condition looks at the unfiltered statistics. A chosen workout with the value 0 has
  // no bar but counts as found, so it doesn't make the page load the rest of the history in search
  // of it.
  const isMissing =
    workouts.length === 0 ||
    (choice !== undefined && !activityMovementStats.some((one) => isChosen(one, choice)));
  // Turns false when no request runs and no next page is known, which lets the fallback to the
  // first bar take over.
  const isToCome = isMissing && (pages.busy || pages.next !== undefined);
  // Pages load one at a time: the condition is false during a request and can become true again
  // after it. The check for an error ends the search after a failure, where it would otherwise
  // repeat the request at once.
  useEffectWhen(isToCome && !pages.busy && pages.error === undefined, pages.loadMore);
  // Nothing is selected during the search, so the sets of an unrelated workout aren't loaded
  // meanwhile. Afterwards, the first bar stands in for a choice that has none. If only the workout
  // is known, the first of its blocks with a bar is selected.
  const chosen =
    (choice && workouts.find((one) => isChosen(one, choice))) ??
    (isToCome ? undefined : workouts[0]);

  // The bar width follows the screen width between 18 and 28 pixels: it is 18 at a width of 375,
  // 24 at 500, and 28 from about 584 on.
  return (
    <AsyncContent load={{ ...pages, reload: pages.loadMore }} value={statistic}>
      {() => (
        <div className={css.statistic}>
          {record?.firstPr !== undefined && !isGeneric && (
            <RecordHeader type={type} record={record} />
          )}
          <ScrollableColumnChart
            label={measure.name}
            height={213}
            barWidth={Math.min(Math.max((screenWidth() * 18) / 375, 18), 28)}
            items={workouts}
            yValue={({ value }) => measure.shownValue(value)}
            labelText={({ date }) => dateText(date, 'MMM yyyy').toUpperCase()}
            titleText={({ date }) => dateText(date, 'M/dd/yy')}
            tickLabelText={(value) =>
              value < 1_000 ? formatWholeNumber(value) : formatCompactNumber(value)
            }
            valueLabelText={measure.valueText}
            unitLabel={measure.unitLabel.toUpperCase()}
            reference={
              record && { value: measure.shownValue(record.currentPr), label: progressTexts.pr }
            }
            customTop={movementAxisTop}
            iconOf={({ isCurrentPr }) => (isCurrentPr ? Trophy : undefined)}
            selectedIndex={chosen && workouts.indexOf(chosen)}
            onBarTap={(index) => choose(workouts[index])}
            onNearEnd={pages.loadMore}
            emptyText={progressTexts.noWorkoutDuringPeriod}
          />
          {chosen && (
            <ChosenWorkout
              movementId={movementId}
              workoutActivityId={chosen.workoutActivityId}
              type={type}
            />
          )}
        </div>
      )}
    </AsyncContent>
  );
}
