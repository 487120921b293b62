import { Tappable } from '#design/controls/Tappable.tsx';
import { commonTexts } from '#l10n/common.ts';
import { loginTexts } from '#l10n/login.ts';
import { logAnalyticsEvent, logScreenView } from '#telemetry/analytics.ts';
import css from './ForgotLink.module.css';

const SCREEN = 'Forgot Password';

interface ForgotLinkProps {
  /** Whether the member types a password, and so remembers one. */
  readonly isAway: boolean;
  readonly onTap: () => void;
}

/** Stands in the empty password field. The page that it opens has no address, so the link reports it. */
export function ForgotLink({ isAway, onTap }: ForgotLinkProps) {
  const open = () => {
    logScreenView(SCREEN);
    logAnalyticsEvent('screenViewed', { screenTitle: SCREEN });
    onTap();
  };
  return (
    <Tappable
      onTap={isAway ? undefined : open}
      cta={{ buttonText: commonTexts.forgotPassword, destination: SCREEN }}
      className={css.forgot}
    >
      {loginTexts.forgot}
    </Tappable>
  );
}
