import { expect, test, vi } from 'vitest';
import { storeActions } from '#store/appStore.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

test('what the member hides is hidden, and nothing else, also if they leave at once', async () => {
  const app = await openScreen('editProfile', {}, { as: 'active-member' });
  const shown = () => app.cloud.world.members.get('active-member')!.permissions!;
  const before = shown();
  await app.tap('Hide Location');
  await app.tap('Hide Strength Score');
  app.back();
  await expect.poll(() => shown().strengthScore).toBe('private');
  expect(shown()).toEqual({ ...before, location: 'private', strengthScore: 'private' });
});

test('whoever keeps their photo is not sent to Facebook', async () => {
  const app = await openScreen('editProfile', {}, { as: 'active-member' });
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  storeActions().setProfileImageId('photo');
  await app.tap('Profile');
  await app.tap('Use Facebook Profile Photo');
  await app.tap('Cancel');
  await app.dontSee('Delete Profile Photo?');
  expect(opened).not.toHaveBeenCalled();
});
