/*
 * Shows small pieces that have no gallery group of their own, with fixed values. Only the slider
 * has state, which lives in a component of its own so that moving it does not render the other
 * samples again.
 */
import { useState } from 'react';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { EstimatedVolumeBar } from '#design/figures/EstimatedVolumeBar.tsx';
import { LegendSwatch } from '#design/figures/LegendSwatch.tsx';
import { accessoryIcons } from '#design/images/accessoryIcons.ts';
import { Icon } from '#design/images/Icon.tsx';
import { SetModeChips } from '#features/content/SetModeChips.tsx';
import { accessoryName } from '#l10n/accessoryTexts.ts';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The slider works with positions in this list, not with minutes.
 */
const durations = ['20 Min', '30 Min', '45 Min'];

/**
 * Starts at position 1, which is '30 Min', so there is a stop to move to on either side.
 */
function SampleSlider() {
  const [index, moveTo] = useState(1);
  return <StepSlider label="Duration" stops={durations} index={index} onChange={moveTo} />;
}

/**
 * The accessories come straight from `accessoryIcons`, so a new entry there appears here without a
 * change. The chips get a mode without a weight, one with a positive weight and one with a
 * negative weight.
 */
export const SmallSamples = () => (
  <SampleGroup title="Small things">
    <Sample title="Estimated volume">
      <EstimatedVolumeBar pounds={12_345.6} topBorder />
    </Sample>
    <Sample title="Legend, menu of an item">
      <LegendSwatch color="var(--accentGreen)" />
      <LegendSwatch color="var(--metricColor-streak)" />
      <CompactUtilityMenuButton about="Push Day" items={[{ label: 'Share', action: () => {} }]} />
    </Sample>
    <Sample title="Accessories">
      {Array.from(accessoryIcons, ([accessory, icon]) => (
        <Icon key={accessory} of={icon} label={accessoryName(accessory)} />
      ))}
    </Sample>
    <Sample title="What was special about a set">
      <SetModeChips
        modes={[
          { kind: 'warmUp' },
          { kind: 'chains', weight: 12 },
          { kind: 'spotter', weight: -8 },
        ]}
      />
    </Sample>
    <Sample title="Slider">
      <SampleSlider />
    </Sample>
  </SampleGroup>
);
