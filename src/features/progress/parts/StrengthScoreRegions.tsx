/*
 * Lists the body regions with their current scores, and charts the muscle scores inside each
 * region that has one. The list computes a common end of the scale from all current scores and
 * hands it to every row, which makes the bars comparable across regions. Each row reads its own
 * score and its change from the store.
 */
import { HorizontalBarChart } from '#design/charts/HorizontalBarChart.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { CollapsibleSection } from '#design/rows/CollapsibleSection.tsx';
import { detailsTexts } from '#l10n/details.ts';
import { formatPercentChange, formatScore, formatWholeNumber } from '#l10n/format.ts';
import { regionNames } from '#l10n/records/strengthRegionNames.ts';
import type { BodyRegion } from '#models/progress/strengthScoreValues.ts';
import { bodyRegions, familyScaleEnd, regionChange } from '#models/progress/strengthScoreValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectCurrentStrengthScores, selectIsClinicAccount } from '#store/selectors.ts';
import css from './StrengthScore.module.css';

interface StrengthScoreRegionRowProps {
  readonly region: BodyRegion;
  /** End of the scale for the muscle scores. */
  readonly end: number;
}

function StrengthScoreRegionRow({ region, end }: StrengthScoreRegionRowProps) {
  const isClinic = useFromStore(selectIsClinicAccount);
  const history = useFromStore((state) => state.strengthScoreActivityAllTime);
  const activity = useFromStore((state) => selectCurrentStrengthScores(state)?.get(region));
  // Clinic accounts are treated like members without a score. The 0 leads to the plain row below,
  // so they see neither a change nor muscle scores.
  const score = isClinic ? 0 : (activity?.score ?? 0);
  // Shown only if it is positive and there is a score; a decline gets no chip.
  const change = regionChange(history, region);
  const header = (
    <span className={css.region}>
      <span className={css.regionName}>{regionNames[region]}</span>
      {score > 0 && change > 0 && <TagChip text={formatPercentChange(change)} />}
      <span className={css.regionScore}>{formatScore(score)}</span>
    </span>
  );
  // Without a score there is nothing to unfold, so the header is shown in a fixed row.
  if (score <= 0) return <div className={css.fixedRegion}>{header}</div>;
  // The test key of the section is built from the region's identifier, but that of its content
  // from the displayed name. Changing a name therefore changes the second one.
  return (
    <CollapsibleSection
      header={header}
      className={css.foldedRegion}
      testKey={`e2e:${region.toLowerCase()}-dropdown`}
    >
      <div
        data-testid={`e2e:${regionNames[region].toLowerCase()}-dropdown-content`}
        className={css.families}
      >
        <HorizontalBarChart
          items={activity?.familyActivity ?? []}
          labelText={({ strengthFamily }) => detailsTexts.muscleGroups(strengthFamily)}
          value={(family) => family.score}
          valueText={formatWholeNumber}
          end={end}
        />
      </div>
    </CollapsibleSection>
  );
}

/** The scores of all body regions. Each region expands to show the scores of its muscles. */
export function StrengthScoreRegions() {
  const scores = useFromStore(selectCurrentStrengthScores);
  // Before the scores have loaded, the scale is computed from an empty list.
  const end = familyScaleEnd([...(scores?.values() ?? [])]);
  return (
    <div className={css.regions}>
      {bodyRegions.map((region) => (
        <StrengthScoreRegionRow key={region} region={region} end={end} />
      ))}
    </div>
  );
}
