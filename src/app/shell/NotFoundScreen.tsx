import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { progressTexts } from '#l10n/progress.ts';
import css from './NotFoundScreen.module.css';

/** Shown for URLs that don't exist. */
export const NotFoundScreen = () => (
  <PageScaffold title={progressTexts.uhoh}>
    <p className={css.question}>{progressTexts.notWhatYoureLookingFor}</p>
    <svg viewBox="0 0 200 200" className={css.box} aria-hidden>
      <path d="M1 1h198v198H1zL199 199M199 1 1 199" />
    </svg>
  </PageScaffold>
);
