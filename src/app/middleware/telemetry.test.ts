import { expect, test } from 'vitest';
import { appStore, storeActions } from '#store/appStore.ts';
import { flagUsers } from '#telemetry/featureFlags.ts';
import { identifyNobody } from './telemetry.ts';

test('another environment is asked for its own flags', () => {
  const asked: string[] = [];
  flagUsers.open(({ environment, force }) => asked.push(`${environment} ${force}`));
  appStore.setEffects([identifyNobody]);
  storeActions().purge();
  storeActions().setEnvironmentOverride('qa');
  expect(asked).toEqual(['prod true', 'qa true']);
});
