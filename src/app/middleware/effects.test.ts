/*
 * Checks what the end of a session cleans up and requests. The import of effects.ts matters for
 * its side effect: it registers the callbacks that endSession runs, such as the one that removes
 * the captions setting.
 */
import { expect, test } from 'vitest';
import { writePreference } from '#host/preferences.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { endSession } from '#store/session.ts';
import { flagUsers } from '#telemetry/featureFlags.ts';
import './effects.ts';

test('endSession removes the captions setting, and requests the feature flags of the next member', async () => {
  const asked: unknown[] = [];
  flagUsers.open(({ member, force }) => asked.push([member?.id, force]));
  writePreference('closedCaptionsEnabledKey', 'true');
  endSession();
  const userInfo = UserInfo.make({ id: 'next-member' });
  appStore.replaceState(newAppState({ secureStorage: SecureStorage.make({ userInfo }) }));
  // Lets waiting promise callbacks run first. The flags must be requested once, for the member who
  // is signed in by then.
  await Promise.resolve();
  expect(asked).toEqual([['next-member', true]]);
  expect(Object.keys(localStorage)).toEqual([]);
});
