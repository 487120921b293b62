/*
 * Shows numbers with units, change chips, and rings for progress and weekly goals. All values are
 * fixed, and they are picked to fall on either side of the points where a figure's meaning
 * changes.
 */
import { Check } from 'lucide';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { GoalRing } from '#design/figures/GoalRing.tsx';
import { NumberWithUnitText, StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { ProgressRing } from '#design/figures/ProgressRing.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The number texts arrive already formatted, like '12,345', and one is undefined to show a missing
 * value. Progress is a fraction, so 0.25 is a quarter and 1 is all. The goal scores are read
 * against their range: 30 lies below the bottom of 70, 85 between 70 and 100, and 130 above the
 * top. That last ring has no bottom and carries its number as a child.
 */
export const FigureSamples = () => (
  <SampleGroup title="Figures">
    <Sample title="With what they count">
      <NumberWithUnitText size="large" value="12,345" unit="lbs" />
      <NumberWithUnitText value="72" unit="%" />
      <NumberWithUnitText size="small" value={undefined} unit="lbs" />
      <StatValueWithLabel value="458" label="Lower" />
    </Sample>
    <Sample title="Gains and losses">
      <ChangeChip value={163_757} />
      <ChangeChip value={20} isPercentage />
      <ChangeChip value={-52} isPercentage />
    </Sample>
    <Sample title="Done in part, and done">
      <ProgressRing thick size={56} progress={0.25} label="A quarter" />
      <ProgressRing thick size={56} progress={1} label="All" />
      <CircleIconBadge
        icon={Check}
        size={32}
        color="#ffffff"
        background="var(--goalColorDeep-focusArea)"
      />
    </Sample>
    <Sample title="A weekly target: on the way, reached, exceeded">
      <GoalRing animate kind="focusArea" score={30} rangeTop={100} rangeBottom={70} />
      <GoalRing kind="interest" score={85} rangeTop={100} rangeBottom={70} />
      <GoalRing kind="focusArea" score={130} rangeTop={100}>
        <NumberWithUnitText size="large" value="130" />
      </GoalRing>
    </Sample>
  </SampleGroup>
);
