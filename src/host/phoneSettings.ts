import { hostChannel } from './channel.ts';

/** Opens the phone's settings for this app, for Bluetooth, or for the date and time. */
export const openPhoneSettings = async (page: 'app' | 'bluetooth' | 'date'): Promise<void> => {
  await hostChannel('com.wexal.mobile/settings').call('open', { page });
};
