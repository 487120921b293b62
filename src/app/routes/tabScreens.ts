import type { NavTab } from '#models/navigation/choices.ts';
import type { LoadScreen } from '../shell/LoadedScreen.tsx';

/** What each tab of the home shell shows; clinic accounts have an activity tab of their own. */
export const tabScreens: {
  readonly [Name in NavTab | 'clinicActivity']?: LoadScreen<object>;
} = {
  home: async () => (await import('#features/home/HomeScreen.tsx')).HomeScreen,
};
