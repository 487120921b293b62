/*
 * Builds a settings page from a nested object, whose outer keys become section titles and inner
 * keys row titles. `Terms` has the value undefined, so `SampleRow` uses its default and shows a
 * chevron instead of text.
 */
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { SampleRow } from './SampleRow.tsx';

const groups = {
  Account: { Name: 'Alexandria', Email: 'alexandria.of.the.long.address@wexal.test', Units: 'lbs' },
  Workouts: { Coach: 'Ana', Music: 'Off', 'Warm-Up': 'On' },
  About: { Terms: undefined, 'Privacy Policy': undefined, Version: '1.0' },
};

export const SampleSettings = () => (
  <PageScaffold title="Settings">
    {Object.entries(groups).map(([title, rows]) => (
      <Section key={title} title={title}>
        {Object.entries(rows).map(([name, value]) => (
          <SampleRow key={name} title={name} value={value} />
        ))}
      </Section>
    ))}
  </PageScaffold>
);
