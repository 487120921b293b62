/*
 * Shows the controls for choosing one or several options, each wrapped in a small component that
 * holds the choice. The controls are given their value and report a change, and the wrapper's
 * state closes the circle by rendering them again. Some wrappers start with a choice and others
 * with none, so both looks can be seen. Wrappers that are exported can serve as samples elsewhere
 * too.
 */
import { useState } from 'react';
import { ChoiceChipRow } from '#design/choices/ChoiceChipRow.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { CircleOptionPicker } from '#design/choices/CircleOptionPicker.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { TagOption } from '#design/choices/TagOption.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

/**
 * Shared by the radio rows and the circle picker.
 */
const levels = ['Beginner', 'Intermediate', 'Advanced'];
/**
 * The middle goal is long on purpose of layout: it shows how a row deals with text that may need
 * to wrap.
 */
const goals = ['Get Stronger', 'Lose Weight, Feel Better and Sleep Through the Night', 'Have Fun'];
/**
 * 'Year' is the one that SampleSegments disables.
 */
const periods = ['Week', 'Month', 'Last 30 Days', 'Year'];

/**
 * Starts with the first item, so items must not be empty. The check for 'Year' compares text, so
 * it has no effect on a list without that word, such as the one with two segments.
 */
export function SampleSegments({ items = periods }: { readonly items?: readonly string[] }) {
  const [period, show] = useState(items[0]!);
  return (
    <SegmentedSelector
      label="Period"
      items={items}
      selected={period}
      onSelected={show}
      textOf={(text) => text}
      isEnabled={(text) => text !== 'Year'}
    />
  );
}

/**
 * No duration is chosen at first. The items are plain numbers, and textOf makes the label: 15
 * becomes '15 Min'.
 */
function SampleChips() {
  const [minutes, choose] = useState<number>();
  return (
    <ChoiceChipRow
      label="Duration"
      items={[15, 30, 45, 60]}
      selected={minutes}
      onSelected={choose}
      textOf={(one) => `${one} Min`}
    />
  );
}

/**
 * One state serves the whole group, so choosing a row clears the others. A row that reports false
 * empties the choice.
 */
export function SampleQuestion({ isWide }: { readonly isWide?: boolean }) {
  const [level, choose] = useState<string>();
  return (
    <ChoiceGroup label="Level">
      {levels.map((text) => (
        <RadioRow
          key={text}
          isWide={isWide}
          label={text}
          value={text === level}
          onChange={(isChosen) => choose(isChosen ? text : undefined)}
        />
      ))}
    </ChoiceGroup>
  );
}

/**
 * Both modes keep an array. With 'Get Stronger' chosen, choosing 'Have Fun' gives both when
 * isMultiple is set, since the other goals are kept. Otherwise it gives 'Have Fun' alone, because
 * the old choice is dropped. Removing the text before adding it prevents duplicates. The last row
 * gets neither a value nor a handler, to show an option that can't be chosen yet.
 */
function SampleCards({ isMultiple }: { readonly isMultiple: boolean }) {
  const [chosen, choose] = useState([goals[0]]);
  return (
    <ChoiceGroup label="Goal">
      {goals.map((text) => (
        <div key={text} style={{ marginBottom: 8 }}>
          <SelectableOptionRow
            title={text}
            subtitle={isMultiple ? 'Most members' : undefined}
            description="With three workouts a week"
            isMultiple={isMultiple}
            isCompact={isMultiple}
            value={chosen.includes(text)}
            onChange={(isChosen) =>
              choose([
                ...(isMultiple ? chosen.filter((one) => one !== text) : []),
                ...(isChosen ? [text] : []),
              ])
            }
          />
        </div>
      ))}
      <SelectableOptionRow title="Not Yet" description="Comes later" isMultiple={isMultiple} />
    </ChoiceGroup>
  );
}

/**
 * Ignores what the tag reports and toggles by the list itself: a picked text is filtered out,
 * another is added at the end. New arrays are made each time, as React needs a new reference to
 * render again.
 */
function SampleTags() {
  const [picked, pick] = useState<readonly string[]>(['Music']);
  return (
    <ChoiceGroup label="What did you like?">
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: 12 }}>
        {['Music', 'Pace', 'Coach', 'Everything about It'].map((text) => (
          <TagOption
            key={text}
            text={text}
            value={picked.includes(text)}
            onChange={() =>
              pick(picked.includes(text) ? picked.filter((one) => one !== text) : [...picked, text])
            }
          />
        ))}
      </div>
    </ChoiceGroup>
  );
}

/**
 * The state's type allows undefined, so the picker's handler can also clear the level.
 */
function SamplePicker() {
  const [level, choose] = useState<string | undefined>('Beginner');
  return <CircleOptionPicker label="Level" options={levels} selected={level} onChange={choose} />;
}

/**
 * The question and the cards appear twice, to compare their variants. Each copy has its own state,
 * so a choice in one leaves the other alone.
 */
export const ChoiceSamples = () => (
  <SampleGroup title="Choices">
    <Sample title="Segments">
      <SampleSegments />
      <SampleSegments items={['Volume', 'Time Under Tension']} />
    </Sample>
    <Sample title="One of a few">
      <PageWide>
        <SampleQuestion />
        <SampleQuestion isWide />
      </PageWide>
    </Sample>
    <Sample title="Chips">
      <SampleChips />
    </Sample>
    <Sample title="One answer, several answers">
      <SampleCards isMultiple={false} />
      <SampleCards isMultiple />
    </Sample>
    <Sample title="Tags">
      <SampleTags />
    </Sample>
    <Sample title="Circles">
      <SamplePicker />
    </Sample>
  </SampleGroup>
);
