/*
 * Draws a chart of the overall strength score, then the current overall score and one figure for
 * each body region, with their changes. The request is started here, but its result is not used
 * directly: scores and history are read from the store, and the load only tells whether to wait.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { TimeSeriesLineChart } from '#design/charts/TimeSeriesLineChart.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReportPending } from '#design/images/pendingContent.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatScore, formatWholeNumber } from '#l10n/format.ts';
import { regionNames } from '#l10n/records/strengthRegionNames.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { bodyRegions, scoreOf } from '#models/progress/strengthScoreValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { changeText } from '../../selfieCards.ts';
import css from './Content.module.css';
import { Figure } from './Figure.tsx';

/**
 * Asks for at most 30 entries up to today.
 */
const loadMonth = (userId: string) =>
  apiRequest(endpoints.strengthScoreHistory, {
    params: { userId },
    query: { limit: 30, endDate: dayOf(now()) },
  });

/** Shows the member's strength scores, and their change within a month. */
export function ScoreContent() {
  const userId = useMemberId();
  const load = useLoad(loadMonth, userId);
  const scores = useFromStore((state) => state.currentStrengthScores?.get(userId));
  const month = useFromStore((state) => state.strengthScoreActivityPastMonth) ?? [];
  // Pending only while there is no history to draw. Entries that are already in the store are used
  // at once, even if a load is still running.
  useReportPending(month.length === 0 && load.busy);
  // The first entry is the base of all changes, so they span the whole period only if the oldest
  // entry comes first. A score of 105 now and 100 in that entry gives "+5%".
  const [first] = month;
  const overall = scores?.get('overall')?.score;
  return (
    <>
      <TimeSeriesLineChart
        label={commonTexts.strengthScore}
        height={200}
        items={month}
        xValue={({ activityTime }) => activityTime}
        yValue={(score) => score.overall}
        valueText={formatWholeNumber}
      />
      <div className={css.column}>
        <Figure
          isLarge
          label={commonTexts.strengthScore}
          value={formatScore(overall)}
          change={changeText(overall, first?.overall)}
        />
        <div className={css.figures}>
          {bodyRegions.map((region) => {
            const score = scores?.get(region)?.score;
            // Without a first entry, scoreOf is skipped and changeText gets undefined, which it
            // treats as 0 and answers with an empty text.
            return (
              <Figure
                key={region}
                label={regionNames[region]}
                value={formatScore(score)}
                change={changeText(score, first && scoreOf(first, region))}
              />
            );
          })}
        </div>
      </div>
    </>
  );
}
