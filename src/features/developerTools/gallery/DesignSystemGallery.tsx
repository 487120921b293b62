import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { openPage } from '#navigation/navigator.ts';
import { ChartsCatalogue } from './ChartsCatalogue.tsx';
import { samplePages } from './pages/samplePages.ts';
import { SamplePage } from './SamplePage.tsx';
import { samples } from './samples.ts';

const toRow = (name: string, open: () => unknown) => (
  <ListRow key={name} title={capitalizeWords(name)} onTap={open} />
);

/** Every control in its states, first on light, then on dark ground; and pages that are made of them. */
export const DesignSystemGallery = () => (
  <PageScaffold title="Design System">
    <Section title="Controls">
      {Object.entries(samples).map(([name, Samples]) =>
        name === 'chart'
          ? toRow('Charts Catalog', () => openPage(ChartsCatalogue, {}, {}))
          : toRow(name, () =>
              openPage(SamplePage, { title: capitalizeWords(name), samples: Samples }, {}),
            ),
      )}
    </Section>
    <Section title="Pages">
      {Object.entries(samplePages).map(([name, Page]) => toRow(name, () => openPage(Page, {}, {})))}
    </Section>
  </PageScaffold>
);
