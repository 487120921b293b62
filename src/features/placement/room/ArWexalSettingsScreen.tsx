import { ArWexalScreen } from './ArWexalScreen.tsx';

/** The same for members: their address is another than that of visitors. */
export const ArWexalSettingsScreen = ArWexalScreen;
