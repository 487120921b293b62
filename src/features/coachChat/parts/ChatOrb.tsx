import { Logo } from '#design/images/Logo.tsx';
import { commonTexts } from '#l10n/common.ts';
import css from './ChatOrb.module.css';

interface ChatOrbProps {
  /** In pixels, without its light. */
  readonly size?: number | undefined;
  /** Light turns around a coach who thinks, and breathes around one who is there. */
  readonly state: 'idle' | 'thinking' | 'present';
}

/** The face of a coach who is no human. */
export const ChatOrb = ({ size = 40, state }: ChatOrbProps) => (
  <span
    role={state === 'thinking' ? 'status' : undefined}
    aria-label={state === 'thinking' ? commonTexts.loading : undefined}
    className={`${css.orb} ${css[state] ?? ''}`}
    style={{ width: size, height: size }}
  >
    <span aria-hidden className={css.face}>
      <Logo className={css.logo} />
    </span>
  </span>
);
