import { ArWexalScreen } from './ArWexalScreen.tsx';

/** `ArWexalScreen` with a URL for members. Visitors open the page by another URL. */
export const ArWexalSettingsScreen = ArWexalScreen;
