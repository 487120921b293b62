import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import type { FunctionComponent } from 'react';
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { DurationSelector } from '#design/wheels/DurationSelector.tsx';
import { HeightSelector } from '#design/wheels/HeightSelector.tsx';
import type { SelectorProps } from '#design/wheels/MeasurementSelector.tsx';
import { WeightSelector } from '#design/wheels/WeightSelector.tsx';
import { report } from './report.ts';

/** A form that re-renders with each new value of its wheels. */
function Form({ wheels }: { readonly wheels: readonly FunctionComponent<SelectorProps>[] }) {
  const [values, setValues] = useState<readonly number[]>(wheels.map(() => 60));
  return wheels.map((Wheel, index) => (
    <Wheel
      key={index}
      value={values[index]}
      onChange={(value) => setValues((last) => last.with(index, value))}
    />
  ));
}

createRoot(document.getElementById('root')!).render(
  <Form wheels={[HeightSelector, WeightSelector, DurationSelector]} />,
);
report({});
