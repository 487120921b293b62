import { Tappable } from '#design/buttons/Tappable.tsx';
import { basicTexts } from '#l10n/basic.ts';
import { loginTexts } from '#l10n/login.ts';
import css from './ForgotLink.module.css';

interface ForgotLinkProps {
  /** True if the field contains text. The link is then hidden. */
  readonly isAway: boolean;
  readonly onTap: () => void;
}

/** The link to reset the password. Shown in the empty password field. */
export const ForgotLink = ({ isAway, onTap }: ForgotLinkProps) => (
  <Tappable
    onTap={isAway ? undefined : onTap}
    cta={{ buttonText: basicTexts.forgotPassword, destination: 'Forgot Password' }}
    className={css.forgot}
  >
    {loginTexts.forgot}
  </Tappable>
);
