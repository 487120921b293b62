import type { ComponentType } from 'react';
import { lazy } from 'react';
import type { RouteName } from '#navigation/routes.ts';

type Screens = Partial<Record<RouteName, ComponentType>>;

/** The page of each route, loaded when it is first shown. The others open a placeholder. */
export const screens: Screens = {
  login: lazy(async () => ({
    default: (await import('#features/account/LoginScreen.tsx')).LoginScreen,
  })),
};
