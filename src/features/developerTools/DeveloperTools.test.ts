import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import { openDeveloperTools } from './openDeveloperTools.ts';

test('a member sees everything for the first time again', async () => {
  const app = await openScreen('help', {}, { as: 'veteran-member' });
  void openDeveloperTools();
  void openDeveloperTools(); // opens it once
  app.cloud.fail(endpoints.userSettings, 400, 1, 'post');
  await app.tap('Reset Seen User settings');
  await app.see('Something went wrong. Please try again.');
  await app.tap('Reset Seen User settings');
  await app.see('Seen user settings was cleared');
  const { settings } = app.cloud.world.members.get('veteran-member')!;
  expect(settings).toMatchObject({ hasHiddenKestrune: false, joinProgramPromptEnabled: true });
  await app.tap('Close');
  await app.see('App Version');
});
