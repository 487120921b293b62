import { expect, test } from 'vitest';
import { goBack, goTo } from '#navigation/navigator.ts';
import { breadcrumbs } from '#telemetry/errorReports.ts';
import { recordBreadcrumbs } from './breadcrumbs.ts';

test('recordBreadcrumbs records the names of visited pages without their parameters', () => {
  goTo('loginSplash', {});
  recordBreadcrumbs();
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
