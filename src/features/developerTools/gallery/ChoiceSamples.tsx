import { useState } from 'react';
import { AppSwitch } from '#design/choices/AppSwitch.tsx';
import { CheckBadge } from '#design/choices/CheckBadge.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { CircleOptionPicker } from '#design/choices/CircleOptionPicker.tsx';
import { FilterOptionChip } from '#design/choices/FilterOptionChip.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { OptionRow } from '#design/choices/OptionRow.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { SelectableOptionRow } from '#design/choices/SelectableOptionRow.tsx';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { FilterItem } from '#models/catalogue/filters.ts';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

const levels = ['Beginner', 'Intermediate', 'Advanced'];
const goals = ['Get Stronger', 'Lose Weight, Feel Better and Sleep Through the Night', 'Have Fun'];
const periods = ['Week', 'Month', 'Last 30 Days', 'Year'];
const ignore = () => {};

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

export function SampleQuestion() {
  const [level, choose] = useState<string>();
  return (
    <ChoiceGroup label="Level">
      {levels.map((text) => (
        <RadioRow
          key={text}
          label={text}
          value={text === level}
          onChange={(isChosen) => choose(isChosen ? text : undefined)}
        />
      ))}
    </ChoiceGroup>
  );
}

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

function SamplePicker() {
  const [level, choose] = useState<string | undefined>('Beginner');
  return <CircleOptionPicker label="Level" options={levels} selected={level} onChange={choose} />;
}

function SampleSurvey() {
  const [answer, choose] = useState('Too Easy');
  return (
    <ChoiceGroup label="How was it?">
      {['Too Easy', 'Just Right', 'Too Hard'].map((text) => (
        <OptionRow key={text} label={text} value={text === answer} onChange={() => choose(text)} />
      ))}
    </ChoiceGroup>
  );
}

export const ChoiceSamples = () => (
  <SampleGroup title="Choices">
    <Sample title="Segments">
      <SampleSegments />
      <SampleSegments items={['Volume', 'Time Under Tension']} />
    </Sample>
    <Sample title="Marks and switches">
      {[false, true].map((value) => (
        <Sample key={String(value)} title={value ? 'Chosen' : 'Not chosen'}>
          <Mark label="Check" value={value} onChange={ignore} />
          <Mark label="Disabled check" value={value} />
          <Mark label="Exclude" look="exclude" value={value} onChange={ignore} />
          <Mark label="Radio" isSingle value={value} onChange={ignore} />
          <Mark label="Disabled radio" isSingle value={value} />
          <AppSwitch label="Switch" value={value} onChange={ignore} />
          <AppSwitch label="Disabled switch" value={value} />
          {value && <CheckBadge />}
        </Sample>
      ))}
    </Sample>
    <Sample title="Check and radio rows">
      <PageWide>
        <CheckboxRow
          label="I agree to receive news and offers, and know that I can take this back at any time."
          value
          onChange={ignore}
        />
        <CheckboxRow label="Disabled" />
        <CheckboxRow label="I agree to the terms" isTile onChange={ignore} />
        <SampleQuestion />
      </PageWide>
    </Sample>
    <Sample title="One answer, several answers">
      <SampleCards isMultiple={false} />
      <SampleCards isMultiple />
    </Sample>
    <Sample title="Circles">
      <SamplePicker />
    </Sample>
    <Sample title="Survey">
      <PageWide>
        <SampleSurvey />
      </PageWide>
    </Sample>
    <Sample title="Filter chips">
      {goals.map((name, at) => (
        <FilterOptionChip
          key={name}
          item={FilterItem.make({ id: name, name })}
          isMultiple
          isSelected={at === 0}
          onSelect={ignore}
        />
      ))}
    </Sample>
  </SampleGroup>
);
