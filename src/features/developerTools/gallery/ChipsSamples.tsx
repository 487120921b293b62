/*
 * Shows small chips for tags, changes and membership states, without any state of their own.
 */
import { Repeat } from 'lucide';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { MembershipStatusChip } from '#design/figures/MembershipStatusChip.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The change chips cover a rise, a fall, no change and NaN, a number that can't be compared. The
 * tag chips vary icon, text and label.
 */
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
  </SampleGroup>
);
