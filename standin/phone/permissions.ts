import type { PlayedChannel } from './playPhone.ts';

/** A member who allows everything. */
export const permissions = (): PlayedChannel => ({
  name: 'com.wexal.mobile/permissions',
  methods: { status: () => 'granted', request: () => 'granted' },
});
