import type { FunctionComponent } from 'react';
import { LoginScreen } from '#features/account/LoginScreen.tsx';
import { restoreState } from '#store/appStore.ts';
import type { ScreenLoader } from '../shell/LazyScreen.tsx';
import { loadOnce } from '../shell/LazyScreen.tsx';

/**
 * Loads a screen by the name of its component. The list of all screens is long, so the sign-in form
 * doesn't wait for it.
 */
async function loadFile(name: string): Promise<FunctionComponent<never>> {
  const { screenFiles } = await import('./screenFiles.ts');
  const file = await screenFiles[name]!();
  return file[name]!;
}

/**
 * Functions that load screens, by the name of the component. Contains the screens that the start
 * needs, and all that were opened since.
 */
export const screens: Record<string, ScreenLoader> = {
  // The two sign-in screens load before the saved state, so they must not read or change it. All
  // other screens wait for it.
  LoginScreen: async () => LoginScreen,
  LoginSplashScreen: async () =>
    (await import('#features/account/LoginSplashScreen.tsx')).LoginSplashScreen,
  // Load the home tab together with the main page, so that both appear at once.
  AppScreen: async () => {
    const home = loadOnce(screens['HomeScreen']!);
    const [{ AppShell }] = await Promise.all([import('../shell/AppShell.tsx'), home]);
    return AppShell;
  },
  HomeScreen: async () => {
    const file = import('#features/home/HomeScreen.tsx');
    const [{ HomeScreen }] = await Promise.all([file, restoreState()]);
    return HomeScreen;
  },
  NotFoundScreen: async () => (await import('../shell/NotFoundScreen.tsx')).NotFoundScreen,
  SystemMaintenanceScreen: async () =>
    (await import('../shell/SystemMaintenanceScreen.tsx')).SystemMaintenanceScreen,
};

/** Returns the component name for a route or tab: `coachProfile` becomes `CoachProfileScreen`. */
export const componentOf = (name: string): string =>
  name.replace(/^./, (letter) => letter.toUpperCase()).replace(/(Screen)?$/, 'Screen');

/**
 * Returns the function that loads a screen. Screens are found by their file name, such as
 * "CoachProfileScreen.tsx", anywhere in features/.
 */
export function screenOf(route: string): ScreenLoader {
  const name = componentOf(route);
  return (screens[name] ??= async () => {
    const [screen] = await Promise.all([loadFile(name), restoreState()]);
    return screen;
  });
}
