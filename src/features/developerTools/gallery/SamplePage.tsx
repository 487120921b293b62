import type { FunctionComponent } from 'react';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import css from './SamplePage.module.css';

interface SamplePageProps {
  readonly title: string;
  readonly samples: FunctionComponent;
}

/** Shows samples on a light and then on a dark background. */
export const SamplePage = ({ title, samples: Samples }: SamplePageProps) => (
  <PageScaffold title={title} edgeToEdge>
    {[css.light, css.dark].map((theme) => (
      <div key={theme} className={theme}>
        <Samples />
      </div>
    ))}
  </PageScaffold>
);
