/*
 * Shows the checkbox in each shared mark state, first bare and then as a row with a label.
 */
import { Mark } from '#design/choices/Mark.tsx';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { markStates } from './markStates.ts';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

/**
 * The name is split off to build key and label, and the rest of the state is spread as props. The
 * agreement row has a fixed value and an empty handler, so tapping doesn't change it.
 */
export const CheckboxSamples = () => (
  <SampleGroup title="Checkbox">
    <Sample title="By themselves">
      {markStates.map(({ name, ...state }) => (
        <Mark key={name} label={`${name}Checkbox`} {...state} />
      ))}
    </Sample>
    <Sample title="With their words">
      <PageWide>
        {markStates.map(({ name, ...state }) => (
          <CheckboxRow key={name} label={`${name}Checkbox`} {...state} />
        ))}
        <CheckboxRow
          label="I agree to receive news and offers, and know that I can take this back at any time."
          value
          onChange={() => {}}
        />
        <CheckboxRow label="I agree to the terms" isTile onChange={() => {}} />
      </PageWide>
    </Sample>
  </SampleGroup>
);
