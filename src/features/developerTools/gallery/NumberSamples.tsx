/*
 * Shows the controls for numbers, dates and ratings, with ordinary values beside missing and
 * extreme ones. `Choice` supplies a value and a change handler to the controls that should
 * respond, beginning with `first`. Controls outside of it get a fixed value and either an empty
 * handler or none, so they stay as they are.
 */
import { DateOfBirthField } from '#design/fields/DateOfBirthField.tsx';
import { RatingBar } from '#design/fields/RatingBar.tsx';
import { TimelineDurationSlider } from '#design/fields/TimelineDurationSlider.tsx';
import { ValuePicker } from '#design/fields/ValuePicker.tsx';
import { DurationSelector } from '#design/wheels/DurationSelector.tsx';
import { HeightSelector } from '#design/wheels/HeightSelector.tsx';
import { NumberWheelPicker } from '#design/wheels/NumberWheelPicker.tsx';
import { WeightSelector } from '#design/wheels/WeightSelector.tsx';
import { Choice } from './Choice.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Holds 0 to 59, so each minute equals its own index and the wheel's `first={5}` means both place
 * 5 and 5 minutes. If the list began at 1, the same index would stand for 6.
 */
const minutes = Array.from({ length: 60 }, (_, minute) => minute);

/**
 * The type arguments on `Choice` are needed where a value may be missing: from `first={undefined}`
 * alone, TypeScript would not learn that a string or number can follow. Controls whose props are
 * called `value` and `onChange` take the whole object by spreading; the others need it taken
 * apart, because they call the value `date`, `rating` or `index`, or the handler `onSeek`. The
 * edge cases are deliberate input: a leap day as birth date, NaN and 5,000 as weights, a slider
 * with NaN on a length of 0, and an index of 0 into an empty list of options.
 */
export const NumberSamples = () => (
  <SampleGroup title="Numbers and dates">
    <Sample title="Date of birth">
      <Choice<string | undefined> first="1988-02-29">
        {({ value, onChange }) => (
          <DateOfBirthField label="Date of Birth" date={value} onChange={onChange} />
        )}
      </Choice>
      <Choice<string | undefined> first={undefined}>
        {({ value, onChange }) => (
          <DateOfBirthField label="Date of Birth" date={value} onChange={onChange} />
        )}
      </Choice>
    </Sample>
    <Sample title="Height, weight, duration">
      <Choice first={66}>{(chosen) => <HeightSelector {...chosen} />}</Choice>
      <Choice first={150}>{(chosen) => <WeightSelector {...chosen} />}</Choice>
      <Choice first={75}>{(chosen) => <DurationSelector {...chosen} />}</Choice>
    </Sample>
    <Sample title="Wheels without a value, and beyond their end">
      <Choice first={NaN}>{(chosen) => <WeightSelector {...chosen} />}</Choice>
      <Choice first={5_000}>{(chosen) => <WeightSelector {...chosen} />}</Choice>
    </Sample>
    <Sample title="Wheel of numbers">
      <Choice first={5}>
        {({ value, onChange }) => (
          <NumberWheelPicker
            label="Workout Duration"
            values={minutes}
            unitLabel="min"
            index={value}
            onChange={onChange}
          />
        )}
      </Choice>
    </Sample>
    <Sample title="Rating: chosen, not yet, only shown">
      <Choice first={3}>
        {({ value, onChange }) => <RatingBar label="Workout" rating={value} onChange={onChange} />}
      </Choice>
      <Choice<number | undefined> first={undefined}>
        {({ value, onChange }) => (
          <RatingBar label="Effort" marks="digits" rating={value} onChange={onChange} />
        )}
      </Choice>
      <RatingBar label="Effort" marks="digits" rating={2} />
    </Sample>
    <Sample title="A place in what is played; one that has no length">
      <Choice first={75}>
        {({ value, onChange }) => (
          <TimelineDurationSlider label="Position" value={value} max={300} onSeek={onChange} />
        )}
      </Choice>
      <TimelineDurationSlider label="Position" value={NaN} max={0} onSeek={() => {}} />
    </Sample>
    <Sample title="One of many; of none">
      <Choice first={1}>
        {({ value, onChange }) => (
          <ValuePicker
            label="Level"
            options={['Beginner', 'Intermediate', 'Advanced']}
            index={value}
            onChange={onChange}
          />
        )}
      </Choice>
      <ValuePicker label="Level" options={[]} index={0} onChange={() => {}} />
    </Sample>
  </SampleGroup>
);
