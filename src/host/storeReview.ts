import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/in_app_review');

/** Lets the phone ask for a review in its store, if it wants to. A browser has no store. */
export async function requestNativeReview(): Promise<void> {
  if ((await channel.call('isAvailable')) === true) await channel.call('requestReview');
}
