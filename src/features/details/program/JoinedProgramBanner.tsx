import { Check } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { socialTexts } from '#l10n/social.ts';
import css from './JoinedProgramBanner.module.css';

/** Stands at the bottom where others join the program. */
export const JoinedProgramBanner = () => (
  <p className={css.banner}>
    <Icon of={Check} size={20} />
    {socialTexts.joinedProgram}
  </p>
);
