import { hostChannel } from './channel.ts';

/** Opens the phone's own settings: those of this app, or those of Bluetooth. */
export const openPhoneSettings = async (page: 'app' | 'bluetooth'): Promise<void> => {
  await hostChannel('com.wexal.mobile/settings').call('open', { page });
};
