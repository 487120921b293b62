import type { FunctionComponent } from 'react';
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { openPage } from '#navigation/navigator.ts';
import css from './DesignSystemGallery.module.css';
import { samples } from './samples.ts';

interface SamplePageProps {
  readonly title: string;
  readonly samples: FunctionComponent;
}

const SamplePage = ({ title, samples: Samples }: SamplePageProps) => (
  <PageScaffold title={title} edgeToEdge>
    {[css.light, css.dark].map((theme) => (
      <div key={theme} className={theme}>
        <Samples />
      </div>
    ))}
  </PageScaffold>
);

/** Every control in its states, first on light, then on dark ground. */
export const DesignSystemGallery = () => (
  <PageScaffold title="Design System" edgeToEdge>
    {Object.entries(samples).map(([name, Samples]) => {
      const title = capitalizeWords(name);
      const open = () => openPage(SamplePage, { title, samples: Samples }, {});
      return <ListRow key={name} title={title} onTap={open} />;
    })}
  </PageScaffold>
);
