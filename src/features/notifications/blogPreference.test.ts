import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { pushClient } from '#host/push.ts';
import { fetchFrom } from '../../../standin/fetchFrom.ts';
import { createLocalCloud } from '../../../standin/localCloud.ts';
import { ensureBlogNotificationPreference } from './blogPreference.ts';

const none = {
  postWorkoutNotifs: false,
  reminderNotifs: false,
  productUpdateNotifs: false,
  socialNotifs: false,
};

test.each([
  [none, [false]],
  [{ ...none, reminderNotifs: true }, [true]],
  [{ ...none, socialNotifs: true }, [true]],
  [{ ...none, reminderNotifs: true, blogNotifs: false }, []],
])('ensureBlogNotificationPreference for %o sends %o', async (body, sent) => {
  const cloud = createLocalCloud();
  vi.stubGlobal('fetch', fetchFrom(cloud));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  await pushClient.login('active-member');
  cloud.reply(endpoints.personalDevice, { body });
  await ensureBlogNotificationPreference();
  const told = cloud.requests(endpoints.personalDevices).map((request) => request.body);
  expect(told).toMatchObject(sent.map((blogNotifs) => ({ blogNotifs })));
});
