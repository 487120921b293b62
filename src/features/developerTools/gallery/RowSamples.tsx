/*
 * Shows the rows that lists are built from, along with folding sections, filter options and a
 * table of figures. Ordinary content stands next to what tends to break a row: empty strings,
 * missing facts and text far too long. Handlers do nothing, and apart from one switch no state is
 * kept here, so selected and excluded options stay as their index decides.
 */
import { Dumbbell } from 'lucide';
import { useState } from 'react';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { AccessoryRequiredIcon } from '#design/rows/AccessoryRequiredIcon.tsx';
import { CollapsibleSection } from '#design/rows/CollapsibleSection.tsx';
import { DropdownSection } from '#design/rows/DropdownSection.tsx';
import { FilterOptionRow } from '#design/rows/FilterOptionRow.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { StatsTable } from '#design/rows/StatsTable.tsx';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { FilterItem } from '#models/catalogue/filters.ts';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

const doNothing = () => {};
/**
 * Six copies make 324 characters, used for both title and fact of one row to see how it deals with
 * overlong text.
 */
const longText = 'Everything you wanted to know about strength training '.repeat(6);

/**
 * Each name is also the id and React key of its option, so the names must differ. The places
 * matter as well. In the list for one choice, index 0 is selected and index 2 is new; in the list
 * for several, index 1 is selected, index 2 is excluded, and index 0 gets no handler for
 * excluding. Reordering the names moves these states to other options.
 */
const muscles = ['Any', 'Chest', 'Lower Back and Everything That Belongs to It'];
/**
 * Each value also becomes its own label through a template string, giving 'undefined', 'NaN' and
 * '0'. The zero is there because it is a real figure, unlike the other two, and the table shows
 * how each is treated.
 */
const noFigures = [undefined, NaN, 0] as const;

/**
 * Has its own state so that the switch really turns when tapped. The row below it in the gallery
 * gets neither a value nor a handler, for comparison.
 */
function SampleSwitch() {
  const [isOn, setOn] = useState(true);
  return (
    <SwitchRow title="Workout Reminders" facts={['Push and email']} value={isOn} onChange={setOn} />
  );
}

/**
 * The two lists of filter options use the same keys, which is fine because React compares keys
 * within one array, and each `map` makes its own. Months count from 0 in `Date.UTC`, so 11 is
 * December and the date is December 30, 2026. Noon is chosen over midnight to some effect: in
 * zones from twelve hours behind UTC to less than twelve ahead, it is still the same day, while
 * midnight would already show as December 29 anywhere west of UTC.
 */
export const RowSamples = () => (
  <SampleGroup title="Rows">
    <Sample title="List rows">
      <PageWide>
        <ListRow title="Notifications" onTap={doNothing} />
        <ListRow title="Units" trailing="lbs" onTap={doNothing} />
        <ListRow
          title="Push Day"
          facts={['30 Min', undefined, 'Upper Body']}
          leading={<Icon of={Dumbbell} />}
          trailing={
            <CompactUtilityMenuButton
              about="Push Day"
              items={[{ label: 'Share', action: doNothing }]}
            />
          }
          onTap={doNothing}
        />
        <ListRow title="Serial Number" trailing="WX-2041" size="small" />
        <ListRow title="Log Out" isDestructive onTap={doNothing} />
      </PageWide>
    </Sample>
    <Sample title="Large, with a tag and chips; without anything; too long">
      <PageWide>
        <ListRow
          title={
            <>
              <TagChip text="New" />
              Lateral Lunge
            </>
          }
          facts={['Legs']}
          size="large"
          onTap={doNothing}
        >
          <TagChip text="Beginner" />
        </ListRow>
        <ListRow
          title={
            <>
              <AccessoryRequiredIcon title="Goblet Squat" />
              Goblet Squat
            </>
          }
          onTap={doNothing}
        />
        <ListRow title="" facts={['']} />
        <ListRow title={longText} facts={[longText]} trailing="A long value" onTap={doNothing} />
      </PageWide>
    </Sample>
    <Sample title="With a switch">
      <PageWide>
        <SampleSwitch />
        <SwitchRow title="Live Classes" />
      </PageWide>
    </Sample>
    <Sample title="Sections that fold">
      <PageWide>
        <DropdownSection
          title="Body Regions"
          badge={<TagChip text="New" />}
          subtitle="Upper"
          isOpen
        >
          <ListRow title="Upper" />
        </DropdownSection>
        <DropdownSection title="Level" chevron="leading">
          <ListRow title="Beginner" />
        </DropdownSection>
        <CollapsibleSection header="Plain header">
          <ListRow title="One" />
          <ListRow title="Two" />
        </CollapsibleSection>
      </PageWide>
    </Sample>
    <Sample title="Filter options: one, several, what is not wanted">
      <PageWide>
        {muscles.map((name, index) => (
          <FilterOptionRow
            key={name}
            item={FilterItem.make({ id: name, name, isNew: index === 2 })}
            isMultiple={false}
            isSelected={index === 0}
            onSelect={doNothing}
          />
        ))}
        {muscles.map((name, index) => (
          <FilterOptionRow
            key={name}
            item={FilterItem.make({ id: name, name })}
            isMultiple
            isSelected={index === 1}
            onSelect={doNothing}
            isExcluded={index === 2}
            onExclude={index === 0 ? undefined : doNothing}
          />
        ))}
      </PageWide>
    </Sample>
    <Sample title="Table of figures">
      <PageWide>
        <StatsTable
          sections={[
            {
              title: 'Peaks',
              rows: [
                { label: 'Max volume in a workout', kind: 'volume', value: 12_345.6 },
                { label: 'Max Heart Rate', kind: 'bpm', value: 171 },
                { label: 'Total time under tension', kind: 'duration', value: 3_900 },
                { label: 'Compared with last month', kind: 'percentageDifference', value: 12.46 },
                { label: 'Last workout', kind: 'date', value: Date.UTC(2026, 11, 30, 12) },
              ],
            },
            {
              title: 'Nothing yet',
              hideDividers: true,
              rows: noFigures.map((value) => ({ label: `${value}`, kind: 'number', value })),
            },
          ]}
        />
      </PageWide>
    </Sample>
  </SampleGroup>
);
