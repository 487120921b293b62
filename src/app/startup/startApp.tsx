import type { Root } from 'react-dom/client';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { painted } from '#host/idle.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { startNavigation } from '#navigation/startNavigation.ts';
import { restoreStateBy } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { App } from '../App.tsx';
import { screenOf } from '../routes/screens.ts';
import { loadOnce } from '../shell/LoadedScreen.tsx';
import { keepForOffline } from './keepForOffline.ts';
import { readLoggedInFlag } from './loggedInFlag.ts';
import { takeStartLink } from './startLink.ts';
import css from './startApp.module.css';

let restoring: Promise<void> | undefined;
const restoreOnce = () => (restoring ??= import('./restore.ts').then(({ restore }) => restore()));

/** React keeps a waiting sign for at least 300 ms. The first page comes without one. */
function loadFirstScreen(): Promise<unknown> | undefined {
  const load = screenOf(currentStack().pages.at(-1)!.name);
  return load && loadOnce(load);
}

/**
 * Shows the app. A member who is signed in sees the page that they left, so what was saved comes
 * first. Nobody else waits for it: it is loaded once the sign-in form is there.
 */
export async function startApp(root: Root): Promise<void> {
  addEventListener('error', ({ error, message }) => reportCaughtError(error ?? message));
  addEventListener('unhandledrejection', ({ reason }) => reportCaughtError(reason));
  try {
    restoreStateBy(restoreOnce);
    if (import.meta.env.MODE !== 'production') {
      const { prepareForDevelopers } = await import('./developer.ts');
      await prepareForDevelopers(restoreOnce);
    }
    if (readLoggedInFlag()) {
      void document.fonts.load("1em 'Mona Sans Variable'"); // it is there before the first text
      await restoreOnce();
    }
    const openStartLink = await takeStartLink();
    startNavigation();
    await loadFirstScreen();
    await new Promise<void>((shown) => root.render(<App onShown={shown} />));
    await painted();
    await restoreOnce();
    showStack(currentStack()); // there may be a session of which the browser has lost the flag
    openStartLink();
    keepForOffline();
  } catch (error) {
    reportCaughtError(error);
    root.render(
      <main className={css.failure}>
        <LoadErrorPanel onRetry={() => location.reload()} />
      </main>,
    );
  }
}
