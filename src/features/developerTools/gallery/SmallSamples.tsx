import { useState } from 'react';
import { EstimatedVolumeBar } from '#design/figures/EstimatedVolumeBar.tsx';
import { LegendSwatch } from '#design/figures/LegendSwatch.tsx';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

const durations = ['20 Min', '30 Min', '45 Min'];

function SampleSlider() {
  const [at, moveTo] = useState(1);
  return <StepSlider label="Duration" stops={durations} index={at} onChange={moveTo} />;
}

export const SmallSamples = () => (
  <SampleGroup title="Small things">
    <Sample title="Estimated volume">
      <EstimatedVolumeBar pounds={12_345.6} topBorder />
    </Sample>
    <Sample title="Legend, menu of an item">
      <LegendSwatch color="var(--accentGreen)" />
      <LegendSwatch color="var(--metricColor-streak)" />
      <CompactUtilityMenuButton items={[{ label: 'Share', action: () => {} }]} />
    </Sample>
    <Sample title="Slider">
      <SampleSlider />
    </Sample>
  </SampleGroup>
);
