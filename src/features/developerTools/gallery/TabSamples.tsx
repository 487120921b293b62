/*
 * Shows the tab bar with different spacings, badges and numbers of tabs, and at last a view that
 * brings its own pages. The bar needs its selected position from outside, so a small wrapper
 * stores it for each sample.
 */
import { useState } from 'react';
import type { TabBarProps } from '#design/choices/TabBar.tsx';
import { TabBar } from '#design/choices/TabBar.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Leaves out the two props that `SampleTabs` sets itself, so a sample cannot pass them by mistake.
 */
type SampleTabsProps = Omit<TabBarProps, 'selectedIndex' | 'onTabSelected'>;

/**
 * The selection comes after the spread props and so wins over them. Each use has its own state and
 * starts at the first tab.
 */
function SampleTabs(props: SampleTabsProps) {
  const [selected, select] = useState(0);
  return <TabBar {...props} selectedIndex={selected} onTabSelected={select} />;
}

/**
 * The long last name makes the row wide. The badges refer to positions, so 0 and 1 mark 'Strength'
 * and 'Mobility'.
 */
const areas = ['Strength', 'Mobility', 'On the Go', 'Recovery', 'Everything else you may want'];

export const TabSamples = () => (
  <SampleGroup title="Tabs">
    <Sample title="To be swiped, one with news">
      <SampleTabs tabNames={areas} badgeTabs={[0, 1]} />
    </Sample>
    <Sample title="Spread to the edges">
      <SampleTabs tabNames={['Overview', 'Movements (12)']} badgeTabs={[1]} spacing="between" />
      <SampleTabs tabNames={['Week', 'Month', 'Year']} spacing="between" />
    </Sample>
    <Sample title="Spread evenly">
      <SampleTabs tabNames={['Week', 'Month', 'Year']} spacing="around" />
    </Sample>
    <Sample title="One">
      <SampleTabs tabNames={['Overview']} spacing="between" />
    </Sample>
    <Sample title="With their pages">
      <TabsView
        keepPagesAlive
        tabs={['Week', 'Month'].map((name) => ({ name, page: <p>{`Your ${name}`}</p> }))}
      />
    </Sample>
  </SampleGroup>
);
