import { Logo } from '#design/images/Logo.tsx';
import { commonTexts } from '#l10n/common.ts';
import css from './AssistantAvatar.module.css';

/** The coach's face, with a light around it that turns while they think. */
export const AssistantAvatar = ({ isThinking }: { readonly isThinking: boolean }) => (
  <span
    role={isThinking ? 'status' : undefined}
    aria-label={isThinking ? commonTexts.loading : undefined}
    className={`${css.avatar} ${isThinking ? css.thinking : ''}`}
  >
    <span aria-hidden className={css.face}>
      <Logo className={css.logo} />
    </span>
  </span>
);
