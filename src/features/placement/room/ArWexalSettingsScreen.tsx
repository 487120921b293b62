import { ArWexalScreen } from './ArWexalScreen.tsx';

/** The same page for members. Visitors open it by another URL. */
export const ArWexalSettingsScreen = ArWexalScreen;
