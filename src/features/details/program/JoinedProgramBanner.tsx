import { Check } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { detailsTexts } from '#l10n/details.ts';
import css from './JoinedProgramBanner.module.css';

/** Replaces the button to join a program when the member is enrolled. */
export const JoinedProgramBanner = () => (
  <p className={css.banner}>
    <Icon of={Check} size={20} />
    {detailsTexts.joinedProgram}
  </p>
);
