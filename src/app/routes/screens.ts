import type { FunctionComponent } from 'react';
import { LoginScreen } from '#features/account/LoginScreen.tsx';
import { restoreState } from '#store/appStore.ts';
import type { LoadScreen } from '../shell/LoadedScreen.tsx';
import { loadOnce } from '../shell/LoadedScreen.tsx';

/** The list of all that screens are made of is long: the sign-in form doesn't wait for it. */
async function loadFile(name: string): Promise<FunctionComponent<never>> {
  const { screenFiles } = await import('./screenFiles.ts');
  const file = await screenFiles[name]!();
  return file[name]!;
}

/** By the name of their component: those that the start needs at once, and all that were opened since. */
export const screens: Record<string, LoadScreen> = {
  // These two come before the saved state, which they may neither read nor change. All others wait for it.
  LoginScreen: async () => LoginScreen,
  LoginSplashScreen: async () =>
    (await import('#features/account/LoginSplashScreen.tsx')).LoginSplashScreen,
  // Its first tab comes with it, so that both appear at once.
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

/** The component of a route or tab: `coachProfile` opens the `CoachProfileScreen`. */
export const componentOf = (name: string): string =>
  name.replace(/^./, (letter) => letter.toUpperCase()).replace(/(Screen)?$/, 'Screen');

/** A feature only adds its file: "CoachProfileScreen.tsx", wherever in features/ that lies. */
export function screenOf(route: string): LoadScreen {
  const name = componentOf(route);
  return (screens[name] ??= async () => {
    const [screen] = await Promise.all([loadFile(name), restoreState()]);
    return screen;
  });
}
