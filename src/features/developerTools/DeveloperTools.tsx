import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { openPage } from '#navigation/navigator.ts';
import css from './DeveloperTools.module.css';
import { DesignSystemGallery } from './gallery/DesignSystemGallery.tsx';

function crash(): never {
  throw new Error('Manual crash from Developer Tools');
}

const otherRows = [
  { title: 'Design System', onTap: () => openPage(DesignSystemGallery, {}, {}) },
  { title: 'Crash Sync', onTap: crash },
];

/** Whatever helps to build and test the app. Only in English. */
export const DeveloperTools = () => (
  <PageScaffold title="Developer Tools" edgeToEdge>
    <section>
      <h2 className={css.heading}>Other</h2>
      {otherRows.map((row) => (
        <ListRow key={row.title} {...row} />
      ))}
    </section>
  </PageScaffold>
);
