import { Repeat } from 'lucide';
import { FilterOptionChip } from '#design/choices/FilterOptionChip.tsx';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { MembershipStatusChip } from '#design/figures/MembershipStatusChip.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { FilterItem } from '#models/catalogue/filters.ts';
import { Sample, SampleGroup } from './Sample.tsx';

const goals = ['Get Stronger', 'Lose Weight, Feel Better and Sleep Through the Night', 'Have Fun'];

export const ChipsSamples = () => (
  <SampleGroup title="Chips">
    <Sample title="On cards and rows">
      <TagChip icon={<Icon of={Repeat} />} text="Label" />
      <TagChip text="Label" />
      <TagChip icon={<Icon of={Repeat} />} label="Encore" />
    </Sample>
    <Sample title="Of a change, of a membership">
      <ChangeChip value={7} />
      <ChangeChip value={-5} />
      <ChangeChip value={0} />
      <ChangeChip value={NaN} />
      <MembershipStatusChip status="active" />
      <MembershipStatusChip status="scheduledForPause" />
    </Sample>
    <Sample title="Of a filter">
      {goals.map((name, at) => (
        <FilterOptionChip
          key={name}
          item={FilterItem.make({ id: name, name })}
          isMultiple
          isSelected={at === 0}
          onSelect={() => {}}
        />
      ))}
    </Sample>
  </SampleGroup>
);
