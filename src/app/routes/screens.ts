import type { FunctionComponent } from 'react';
import { LoginScreen } from '#features/account/LoginScreen.tsx';
import type { LoadScreen } from '../shell/LoadedScreen.tsx';

const files = import.meta.glob<Readonly<Record<string, FunctionComponent<never>>>>([
  '../../features/**/*Screen.tsx',
  '!**/LoginScreen.tsx',
]);

/** Every screen by the name of its component, loaded when it is first shown. */
export const screens: Record<string, LoadScreen> = {
  ...Object.fromEntries(
    Object.entries(files).map(([path, load]) => {
      const name = path.replace(/^.*\/|\.tsx$/g, '');
      return [name, async () => (await load())[name]!];
    }),
  ),
  // Comes with the app itself: nobody shall wait for the form.
  LoginScreen: async () => LoginScreen,
  AppScreen: async () => (await import('../shell/AppShell.tsx')).AppShell,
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
