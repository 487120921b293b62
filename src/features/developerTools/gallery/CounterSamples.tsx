/*
 * Shows the value stepper within bounds, with a larger step, without a value and disabled.
 * Steppers that should respond are wrapped in Choice, which supplies their value and handler; the
 * others get no handler.
 */
import type { CSSProperties } from 'react';
import { ValueStepper } from '#design/fields/ValueStepper.tsx';
import { Choice } from './Choice.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The weight starts at 17, between the steps 15 and 20, to show a value off the grid. Reps name
 * their type explicitly, since undefined alone would not allow a number later. The cast is needed
 * because CSSProperties doesn't know custom properties.
 */
export const CounterSamples = () => (
  <SampleGroup title="Counter">
    <Sample title="Between its bounds, and disabled">
      <Choice first={3}>
        {(chosen) => (
          <ValueStepper
            label="Default"
            caption="Default"
            min={1}
            max={5}
            onHintShown={() => {}}
            {...chosen}
          />
        )}
      </Choice>
      <ValueStepper label="Disabled" caption="Disabled" value={3} min={1} max={100} />
    </Sample>
    <Sample title="By fives, without a value, wider, not for this movement">
      <Choice first={17}>
        {(chosen) => <ValueStepper label="Weight" min={15} max={995} step={5} {...chosen} />}
      </Choice>
      <Choice<number | undefined> first={undefined}>
        {(chosen) => <ValueStepper label="Reps" min={2} max={100} {...chosen} />}
      </Choice>
      <div style={{ '--stepperWidth': '160px' } as CSSProperties}>
        <ValueStepper label="Sets" value={3} min={1} max={100} />
      </div>
      <ValueStepper label="Weight" value={undefined} min={1} max={100} />
    </Sample>
  </SampleGroup>
);
