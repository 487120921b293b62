import type { MockChannel } from './mockHost.ts';

/** Simulates the secure storage of a phone. Its key is always the same, so it survives a reload. */
export const mockSecureStorage = (): MockChannel => ({
  name: 'com.wexal.mobile/secure_storage',
  methods: { getKey: () => new Uint8Array(32) },
});
