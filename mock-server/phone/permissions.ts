import type { MockChannel } from './mockHost.ts';

/** Simulates a member who grants all permissions. Those in `before` are already granted. */
export function mockPermissions(before: readonly string[] = []): MockChannel {
  const granted = new Set(before);
  return {
    name: 'com.wexal.mobile/permissions',
    methods: {
      status: ({ permission }: { readonly permission: string }) =>
        granted.has(permission) ? 'granted' : 'denied',
      request({ permission }: { readonly permission: string }) {
        granted.add(permission);
        return 'granted';
      },
    },
  };
}
