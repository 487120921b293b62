import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/in_app_review');

/**
 * Lets the phone ask the member for a review in the app store. The phone decides whether it does.
 * Browsers never do.
 */
export async function requestNativeReview(): Promise<void> {
  if ((await channel.call('isAvailable')) === true) await channel.call('requestReview');
}
