import { Dumbbell } from 'lucide';
import { CompactUtilityMenuButton } from '#design/buttons/CompactUtilityMenuButton.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageWide, Sample, SampleGroup } from './Sample.tsx';

const doNothing = () => {};
const longText = 'Everything you wanted to know about strength training '.repeat(6);

export const RowSamples = () => (
  <SampleGroup title="Rows">
    <Sample title="List rows">
      <PageWide>
        {' '}
        <ListRow title="Notifications" onTap={doNothing} />
        <ListRow title="Units" trailing="lbs" onTap={doNothing} />
        <ListRow
          title="Push Day"
          facts={['30 Min', undefined, 'Upper Body']}
          leading={<Icon of={Dumbbell} />}
          trailing={<CompactUtilityMenuButton items={[{ label: 'Share', action: doNothing }]} />}
          onTap={doNothing}
        />
        <ListRow title="Serial Number" trailing="WX-2041" size="small" />
        <ListRow title="Log Out" isDestructive onTap={doNothing} />
      </PageWide>
    </Sample>
    <Sample title="Large, with a tag and chips; without anything; too long">
      <PageWide>
        {' '}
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
        <ListRow title="" facts={['']} />
        <ListRow title={longText} facts={[longText]} trailing="A long value" onTap={doNothing} />
      </PageWide>
    </Sample>
  </SampleGroup>
);
