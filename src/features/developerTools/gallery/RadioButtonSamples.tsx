/*
 * Shows each state of a radio button twice, alone and in a row with its words.
 */
import { Mark } from '#design/choices/Mark.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { markStates } from './markStates.ts';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

/**
 * `name` is taken out before the spread, so it serves as key and label but is not passed on. The
 * label adds no space after it.
 */
export const RadioButtonSamples = () => (
  <SampleGroup title="Radio Button">
    <Sample title="By themselves">
      {markStates.map(({ name, ...state }) => (
        <Mark key={name} isSingle label={`${name}Radio Button`} {...state} />
      ))}
    </Sample>
    <Sample title="With their words">
      <PageWide>
        {markStates.map(({ name, ...state }) => (
          <RadioRow key={name} label={`${name}Radio Button`} {...state} />
        ))}
      </PageWide>
    </Sample>
  </SampleGroup>
);
