import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { HeartRateChart } from '#design/charts/HeartRateChart.tsx';
import { HorizontalBarChart } from '#design/charts/HorizontalBarChart.tsx';
import { tell } from '#design/layer/showAppModal.tsx';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { Section } from '#design/screen/Section.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatPercent } from '#l10n/format.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { samplesSince, workoutBlocks, zoneTimes } from '../heartRateZones.ts';
import css from './Summary.module.css';

/** "40% 12 MIN"; only "0%" for no time. */
function shareText(time: number, total: number): string {
  if (time === 0) return '0%';
  const seconds = Math.floor(time / 1_000_000);
  const duration =
    seconds > 59
      ? `${Math.round(seconds / 60)} ${commonTexts.min}`
      : `${seconds} ${summariesTexts.sec}`;
  return `${formatPercent((time / total) * 100)} ${duration.toUpperCase()}`;
}

const explainZones = () =>
  void tell(summariesTexts.timeInZonesDialogTitle, summariesTexts.timeInZonesDialogContent);

/** How the member's heart kept up, if a monitor was there. */
export function HeartRateSection({ history }: { readonly history: WorkoutHistory }) {
  const rates = useFromStore((state) => state.workoutActivityHeartRates?.get(history.id));
  const boundaries = useFromStore((state) => state.heartRateZones?.heartRateZoneBoundaries);
  const blocks = workoutBlocks(history);
  const values = samplesSince(rates?.workoutHeartRateValues ?? [], history.utcTimestamp);
  const samples = values.filter(({ heartRate }) => heartRate > 0);
  if (!rates || !boundaries || blocks.length === 0 || samples.length === 0) return null;

  const zones = zoneTimes(values, boundaries, blocks.at(-1)!.end);
  const total = zones.reduce((sum, { time }) => sum + time, 0);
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
      <HorizontalBarChart
        items={zones}
        labelText={({ zone }) => summariesTexts.zone(zone)}
        value={({ time }) => time}
        valueText={(time) => shareText(time, total)}
        color={({ zone }) => `var(--orange${Math.min(zone, 5)})`}
      />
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
