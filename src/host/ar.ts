import { hostChannel } from './channel.ts';

/** Whether the phone can show the trainer in the member's room; a browser can't. */
export const isArSupported = async (): Promise<boolean> =>
  (await hostChannel('com.wexal.ar/main').call('isSupported')) === true;
