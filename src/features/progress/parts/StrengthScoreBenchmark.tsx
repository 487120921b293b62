/*
 * Shows where the member's score lies in the distribution of a group, which can be filtered by
 * gender. The distribution is read from the store by the selected gender. The load from outside
 * covers the initial state, while a choice in the selector starts a request of its own and
 * switches the view after it. Members without a score see a fixed sample curve and no selector.
 */
import { useState } from 'react';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { StrengthScoreDistributionChart } from '#design/charts/StrengthScoreDistributionChart.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { StrengthScoreDistribution } from '#models/progress/strengthScore.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadScoreDistribution } from '../progressRequests.ts';
import { ProgressSection } from './ProgressPage.tsx';
import css from './StrengthScore.module.css';

/**
 * The keys select the distribution in the store, and their order is that of the selector. The
 * values are the texts for the member.
 */
const genders = {
  All: progressTexts.allGenders,
  Male: commonTexts.male,
  Female: commonTexts.female,
};
type Gender = keyof typeof genders;

/** A typical distribution of the scores, in percent. Shown to members without a score. */
const usualScores = [
  [0, 0],
  [50, 0.1],
  [100, 0.5],
  [150, 1.7],
  [200, 4.4],
  [250, 9.2],
  [300, 15],
  [350, 19.1],
  [425, 19.1],
  [500, 15],
  [600, 9.2],
  [700, 4.4],
  [800, 1.7],
  [900, 0.5],
  [1_000, 0.1],
  [1_100, 0],
].map(([score, yValue]) => ({ score: score!, yValue: yValue! }));

interface DistributionProps {
  readonly distribution: StrengthScoreDistribution;
  readonly gender: Gender;
}

function Distribution({ distribution, gender }: DistributionProps) {
  const { overallScore, percentile, distributionPoints } = distribution;
  // A score of 0 means that the member has none. Then the percentile is left out, the sample curve
  // is drawn without color, and the chart gets no score.
  const isScored = overallScore !== 0;
  return (
    <div>
      {isScored && (
        <p className={css.text}>
          {progressTexts.strengthScoreBenchmarkLabel(percentile, gender.toLowerCase())}
        </p>
      )}
      <div className={isScored ? undefined : css.colorless}>
        <StrengthScoreDistributionChart
          label={commonTexts.strengthScore}
          height={150}
          items={isScored ? distributionPoints : usualScores}
          xValue={({ score }) => score}
          yValue={({ yValue }) => yValue}
          score={isScored ? overallScore : undefined}
          avatar={<MemberAvatar size={37} />}
        />
      </div>
    </div>
  );
}

/** Compares the member's score with those of all members, or of one gender. */
export function StrengthScoreBenchmark({ load }: { readonly load: Load }) {
  const [gender, show] = useState<Gender>('All');
  const userId = useMemberId();
  // Looked up anew when the gender changes. A missing or null entry reaches AsyncContent as
  // undefined.
  const known = useFromStore((state) => state.strengthScoreDistributions?.get(gender));
  // The selection changes only after the request has finished. If it changed first, the lookup
  // above could find no entry yet, and the current chart would disappear during the load. If the
  // load rejects, the steps after it are skipped and the previous gender stays selected.
  const [, choose] = useTask(async (context, chosen: Gender) => {
    // All members are requested by leaving out the gender, as the key All is only used on this
    // side.
    await context.load(() => loadScoreDistribution(userId, chosen === 'All' ? undefined : chosen));
    show(chosen);
    logAnalyticsEvent('strengthScoreBenchmarkFilterSelected', { gender: genders[chosen] });
  }, progressTexts.strengthScoreBenchmarkError);
  // The gender is the key of the distribution, so a switch mounts a new chart instead of updating
  // the old one.
  return (
    <ProgressSection title={progressTexts.benchmark}>
      <AsyncContent load={load} value={known ?? undefined}>
        {(distribution) => (
          <div className={css.chart}>
            <Distribution key={gender} distribution={distribution} gender={gender} />
            {distribution.overallScore !== 0 && (
              <SegmentedSelector
                label={commonTexts.gender}
                items={Object.keys(genders) as Gender[]}
                selected={gender}
                onSelected={(chosen) => void choose(chosen)}
                textOf={(one) => genders[one]}
              />
            )}
          </div>
        )}
      </AsyncContent>
    </ProgressSection>
  );
}
