import { eventChannel } from './eventSource.ts';
import type { MockChannel } from './mockHost.ts';

const NAME = 'com.wexal.mobile/push';

/**
 * Simulates the push service on a phone. The member grants the permission for notifications. The
 * device is registered after the first sign-in.
 */
export function push() {
  const user = eventChannel(`${NAME}_user`);
  const taps = eventChannel(`${NAME}_taps`);
  let owner: string | undefined;
  let isPermitted = false;
  let tags: Readonly<Record<string, string>> = {};
  const client: MockChannel = {
    name: NAME,
    methods: {
      login({ memberId }: { readonly memberId: string }) {
        owner = memberId;
        user.emit(true);
      },
      logout() {
        owner = undefined;
        user.emit(false);
      },
      subscriptionId: () => (owner === undefined ? null : 'played-phone'),
      clearShown: () => {},
      hasPermission: () => isPermitted,
      requestPermission: () => (isPermitted = true),
      tags: () => tags,
      setTags: (given: { readonly tags: typeof tags }) => {
        tags = { ...tags, ...given.tags };
      },
    },
  };
  return {
    channels: [client, user, taps],
    /** Simulates a tap on a notification with this data. */
    tap: taps.emit,
  };
}
