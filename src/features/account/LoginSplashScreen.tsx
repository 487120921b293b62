/*
 * Shows the welcome carousel above a bar with two ways on: logging in, or the first page of the
 * sign-up. It holds no state and makes no requests; each button just navigates and names its own
 * label for the tap report.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useDarkStatusBar } from '#design/screen/useDarkStatusBar.ts';
import { WelcomeCarousel } from '#features/onboarding/WelcomeCarousel.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './LoginSplashScreen.module.css';

/** The start page if no member is signed in. */
export function LoginSplashScreen() {
  // Applies while this page is rendered, so it belongs to the component and not to the navigation.
  useDarkStatusBar();
  return (
    <main data-testid="e2e:splash-screen" className={css.splash}>
      <WelcomeCarousel />
      <nav className={css.bar}>
        <Tappable
          onTap={() => goTo('login', {})}
          cta={{ buttonText: accountTexts.logIn }}
          testKey="e2e:login-button"
          className={css.way}
        >
          {accountTexts.logIn}
        </Tappable>
        <Tappable
          onTap={() => goTo('signUpEmail', {})}
          cta={{ buttonText: commonTexts.signUp }}
          testKey="e2e:signup-button"
          className={css.way}
        >
          {commonTexts.signUp}
        </Tappable>
      </nav>
    </main>
  );
}
