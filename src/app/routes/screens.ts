import type { FunctionComponent } from 'react';
import { LoginScreen } from '#features/account/LoginScreen.tsx';
import { restoreState } from '#store/appStore.ts';
import type { LoadScreen } from '../shell/LoadedScreen.tsx';
import { loadOnce } from '../shell/LoadedScreen.tsx';

const files = import.meta.glob<Readonly<Record<string, FunctionComponent<never>>>>([
  '../../features/**/*Screen.tsx',
  '!**/LoginScreen.tsx',
]);

/** Comes before the saved state, which it may neither read nor change. All others wait for it. */
const FIRST_SCREEN = 'LoginSplashScreen';

/** Every screen by the name of its component, loaded when it is first shown. */
export const screens: Record<string, LoadScreen> = {
  ...Object.fromEntries(
    Object.entries(files).map(([path, load]) => {
      const name = path.replace(/^.*\/|\.tsx$/g, '');
      const loadInTime = async () => {
        const [file] = await Promise.all([load(), name !== FIRST_SCREEN && restoreState()]);
        return file[name]!;
      };
      return [name, loadInTime];
    }),
  ),
  // Comes with the app itself, and before the saved state too: nobody shall wait for the form.
  LoginScreen: async () => LoginScreen,
  // Its first tab comes with it, so that both appear at once.
  AppScreen: async () => {
    const home = loadOnce(screens['HomeScreen']!);
    const [{ AppShell }] = await Promise.all([import('../shell/AppShell.tsx'), home]);
    return AppShell;
  },
  NotFoundScreen: async () => (await import('../shell/NotFoundScreen.tsx')).NotFoundScreen,
  SystemMaintenanceScreen: async () =>
    (await import('../shell/SystemMaintenanceScreen.tsx')).SystemMaintenanceScreen,
};

/**
 * The screen of a route, if it is there yet. A feature only adds its file: `coachProfile` opens the
 * `CoachProfileScreen` of "CoachProfileScreen.tsx", wherever in features/ that lies.
 */
export const screenOf = (name: string): LoadScreen | undefined =>
  screens[name.replace(/^./, (letter) => letter.toUpperCase()).replace(/(Screen)?$/, 'Screen')];
