import { hostChannel } from './channel.ts';

/** Opens the phone's own settings: those of this app, of Bluetooth, or of its clock. */
export const openPhoneSettings = async (page: 'app' | 'bluetooth' | 'date'): Promise<void> => {
  await hostChannel('com.wexal.mobile/settings').call('open', { page });
};
