import { expect, test, vi } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { appStore, restoreState, setStateRestorer } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { handleAppLinks } from './handleAppLinks.ts';

test('handleAppLinks opens a link that arrives before the saved state is restored', async () => {
  let openLink: (link: string) => void = () => {};
  const listen = (_: string, listener: typeof openLink) => {
    openLink = listener;
  };
  vi.stubGlobal('wexalHost', { listen });
  const member = { token: 'x', userInfo: UserInfo.make({ id: 'alex' }) };
  setStateRestorer(async () => {
    await Promise.resolve();
    appStore.replaceState(newAppState({ secureStorage: SecureStorage.make(member) }));
    goToAppHome();
  });
  handleAppLinks();
  void restoreState();
  openLink('https://links.wexal.example/achievements');
  await expect.poll(() => currentStack().pages.at(-1)?.name).toBe('allAchievements');
});
