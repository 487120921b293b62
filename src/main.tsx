/*
 * Loads the font and the theme and then starts the app in the `root` element of the page. If the
 * page was opened with the address of an OAuth redirect, that redirect is dealt with first and
 * receives the start as a callback.
 */
import '@fontsource-variable/mona-sans/wdth.css';
import './design/theme/theme.css';
import { startApp } from './app/startup/startApp.tsx';
import { handOverOAuthRedirect, isOAuthRedirect } from './features/connectedApps/oauthRedirect.ts';

/**
 * Wrapped in a function so that the element is looked up and the app started only when one of the
 * branches below leads to a call.
 */
const start = () => startApp(document.getElementById('root')!);
// `start` is passed without being called, which leaves it to `handOverOAuthRedirect` whether and
// when the app starts. Calling it here too could start the app twice. `void` shows that the result
// is deliberately not awaited.
if (isOAuthRedirect(location.href)) void handOverOAuthRedirect(start);
else void start();
