import { Check } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { detailsTexts } from '#l10n/details.ts';
import css from './JoinedProgramBanner.module.css';

/** Stands at the bottom where others join the program. */
export const JoinedProgramBanner = () => (
  <p className={css.banner}>
    <Icon of={Check} size={20} />
    {detailsTexts.joinedProgram}
  </p>
);
