import type { PlayedChannel } from './playPhone.ts';

/** Shows the trainer in the member's room. */
export const roomView = (): PlayedChannel => ({
  name: 'com.wexal.ar/main',
  methods: { isSupported: () => true },
});
