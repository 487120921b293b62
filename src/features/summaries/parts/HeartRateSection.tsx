/*
 * Shows the heart rate of one workout as a chart, the time spent in each zone, and a table with
 * the average and maximum. The rates and the zone boundaries come from the store, while the
 * history gives the exercise blocks and the start time. Nothing is requested here, so the section
 * stays hidden until both store entries are present.
 */
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { HeartRateChart } from '#design/charts/HeartRateChart.tsx';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { Section } from '#design/screen/Section.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { samplesSince, workoutBlocks, zoneTimes } from '../heartRateZones.ts';
import css from './Summary.module.css';
import { ZoneTimes } from './ZoneTimes.tsx';

const explainZones = () =>
  void showAlert(summariesTexts.timeInZonesDialogTitle, summariesTexts.timeInZonesDialogContent);

/** The heart rate during the workout. Hidden if no monitor was connected. */
export function HeartRateSection({ history }: { readonly history: WorkoutHistory }) {
  const rates = useFromStore((state) => state.workoutActivityHeartRates?.get(history.id));
  const boundaries = useFromStore((state) => state.heartRateZones?.heartRateZoneBoundaries);
  const blocks = workoutBlocks(history);
  // Readings of 0 that samplesSince returns stay in this list, which goes to zoneTimes. The chart
  // gets the filtered copy, so a 0 never appears there as a sample.
  const values = samplesSince(rates?.workoutHeartRateValues ?? [], history.utcTimestamp);
  const samples = values.filter(({ heartRate }) => heartRate > 0);
  // The hooks above must run on every render, so this exit comes after them. It also guarantees a
  // last block, on which the non-null assertion further down relies.
  if (!rates || !boundaries || blocks.length === 0 || samples.length === 0) return null;

  return (
    <Section title={commonTexts.heartRate}>
      <HeartRateChart
        label={commonTexts.heartRate}
        samples={samples}
        segments={blocks}
        zoneBoundaries={boundaries}
        height={230}
      />
      <SectionHeading
        text={summariesTexts.timeInZones}
        action={<InfoButton about={summariesTexts.timeInZones} onTap={explainZones} />}
      />
      <ZoneTimes zones={zoneTimes(values, boundaries, blocks.at(-1)!.end)} />
      <div className={css.edge}>
        <StatsTable
          sections={[
            {
              rows: [
                { label: summariesTexts.averageHeartRate, kind: 'bpm', value: rates.avgHeartRate },
                { label: summariesTexts.maxHeartRate, kind: 'bpm', value: rates.maxHeartRate },
              ],
            },
          ]}
        />
      </div>
    </Section>
  );
}
