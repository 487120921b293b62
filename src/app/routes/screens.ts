import { LoginScreen } from '#features/account/LoginScreen.tsx';
import type { PageProps, RouteName } from '#navigation/routes.ts';
import type { LoadScreen } from '../shell/LoadedScreen.tsx';

/** The component of each page, loaded when it is first shown. */
export const screens: { readonly [Name in RouteName]?: LoadScreen<PageProps<Name>> } = {
  notFound: async () => (await import('../shell/NotFoundScreen.tsx')).NotFoundScreen,
  loginSplash: async () =>
    (await import('#features/account/LoginSplashScreen.tsx')).LoginSplashScreen,
  // Comes with the app itself: nobody shall wait for the form.
  login: async () => LoginScreen,
  systemMaintenance: async () =>
    (await import('../shell/SystemMaintenanceScreen.tsx')).SystemMaintenanceScreen,
  app: async () => (await import('../shell/AppShell.tsx')).AppShell,
};
