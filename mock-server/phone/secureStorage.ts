import { openKeyValueStore } from '#host/database.ts';
import type { MockChannel } from './mockHost.ts';

/** Simulates the secure storage of a phone. Its entries survive a reload, but aren't encrypted. */
export function mockSecureStorage(): MockChannel {
  const entries = openKeyValueStore('mock secure storage');
  return {
    name: 'com.wexal.mobile/secure_storage',
    methods: {
      write: ({ name, text }: { readonly name: string; readonly text: string }) =>
        entries.write(new Map([[name, text]])),
      read: async ({ name }: { readonly name: string }) =>
        (await entries.read([name])).get(name) ?? null,
    },
  };
}
