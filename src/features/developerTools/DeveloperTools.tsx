import { forgetKeptImages } from '#design/images/keeping/keptImages.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { openPage } from '#navigation/navigator.ts';
import { DesignSystemGallery } from './gallery/DesignSystemGallery.tsx';
import { resetSeenUserSettings } from './resetSeenUserSettings.ts';

function crash(): never {
  throw new Error('Manual crash from Developer Tools');
}

const otherRows = [
  { title: 'Design System', onTap: () => openPage(DesignSystemGallery, {}, {}) },
  { title: 'Crash Sync', onTap: crash },
  { title: 'Reset Seen User settings', onTap: resetSeenUserSettings },
  { title: 'Clear Cached Images', onTap: forgetKeptImages },
];

/** Whatever helps to build and test the app. Only in English. */
export const DeveloperTools = () => (
  <PageScaffold title="Developer Tools">
    <Section title="Other">
      {otherRows.map((row) => (
        <ListRow key={row.title} {...row} />
      ))}
    </Section>
  </PageScaffold>
);
