import { expect, test } from 'vitest';
import { goBack, goTo } from '#navigation/navigator.ts';
import { breadcrumbs } from '#telemetry/errorReports.ts';
import { followBreadcrumbs } from './breadcrumbs.ts';

test('error reports tell the way of the member, but not what they looked at', () => {
  goTo('loginSplash', {});
  followBreadcrumbs();
  goTo('login', {});
  goTo('emailVerification', { dynamicLink: 'https://wexal.example/programDetails/secret' });
  goTo('loginSplash', {});
  goTo('login', {});
  goBack();
  expect(breadcrumbs()).toEqual([
    'loginSplash',
    'login',
    'emailVerification',
    'loginSplash',
    'login',
    'loginSplash',
  ]);
});
