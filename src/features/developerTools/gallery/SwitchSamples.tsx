/*
 * Shows switches that can be turned, and next to them disabled ones, which get a fixed value and
 * no `onChange`.
 */
import { useState } from 'react';
import { AppSwitch } from '#design/choices/AppSwitch.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * `first` is read once as the initial state. The label keeps telling how the switch started, even
 * after it was turned.
 */
function TurnedSwitch({ first }: { readonly first: boolean }) {
  const [isOn, setOn] = useState(first);
  return <AppSwitch label={first ? 'On at first' : 'Off at first'} value={isOn} onChange={setOn} />;
}

export const SwitchSamples = () => (
  <SampleGroup title="Switch">
    <Sample title="To be turned">
      <TurnedSwitch first={false} />
      <TurnedSwitch first />
    </Sample>
    <Sample title="Disabled">
      <AppSwitch label="Off" value={false} />
      <AppSwitch label="On" value />
    </Sample>
  </SampleGroup>
);
