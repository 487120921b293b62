import { hostChannel } from './channel.ts';

/** A browser's settings can't be opened by a page. */
export const hasPhoneSettings = (): boolean => window.wexalHost !== undefined;

/** Opens the phone's own settings: those of this app, or those of Bluetooth. */
export const openPhoneSettings = async (page: 'app' | 'bluetooth'): Promise<void> => {
  await hostChannel('com.wexal.mobile/settings').call('open', { page });
};
