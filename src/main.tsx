import '@fontsource-variable/mona-sans/wdth.css';
import './design/theme/theme.css';
import { startApp } from './app/startup/startApp.tsx';
import { handOverOAuthRedirect } from './features/links/oauthRedirect.ts';

if (!handOverOAuthRedirect()) void startApp(document.getElementById('root')!);
