import { expect, test, vi } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { keepStorageOfMember } from './savedState.ts';

test('keepStorageOfMember requests persistent storage once after sign-in, not for each new token', async () => {
  const persist = vi.fn<() => Promise<boolean>>(async () => false);
  const storage = { persisted: async () => false, persist };
  vi.stubGlobal('navigator', Object.create(navigator, { storage: { value: storage } }));
  appStore.setEffects([keepStorageOfMember]);
  const session = SecureStorage.make({ userInfo: UserInfo.make({ id: 'ann' }) });
  storeActions().setSecureStorage(SecureStorage.make({ token: 'first' }));
  storeActions().setSecureStorage(session);
  storeActions().setToken('second');
  await expect.poll(() => persist.mock.calls).toHaveLength(1);
});
