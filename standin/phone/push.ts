import { eventChannel } from './eventSource.ts';
import type { PlayedChannel } from './playPhone.ts';

const NAME = 'com.wexal.mobile/push';

/**
 * The push service's client on a phone whose member allows notifications once they are asked. It knows
 * the device from the first sign-in on.
 */
export function push() {
  const user = eventChannel(`${NAME}_user`);
  const taps = eventChannel(`${NAME}_taps`);
  let owner: string | undefined;
  let isPermitted = false;
  let tags: Readonly<Record<string, string>> = {};
  const client: PlayedChannel = {
    name: NAME,
    methods: {
      login({ memberId }: { readonly memberId: string }) {
        owner = memberId;
        user.say(true);
      },
      logout() {
        owner = undefined;
        user.say(false);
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
    /** The member taps a notification that carries this. */
    tap: taps.say,
  };
}
