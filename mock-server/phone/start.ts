/*
 * Installs the simulated phone as wexalHost on the window if it is turned on for this tab. The
 * saved choice decides, so a page opened without the parameter keeps the earlier setting.
 */
import { mockFormCamera } from './formCamera.ts';
import { appleHealth, mockHealthStore } from './healthStore.ts';
import { mockHeartRateMonitor } from './heartRateMonitor.ts';
import { createMockHost } from './mockHost.ts';
import { mockPermissions } from './permissions.ts';
import { push } from './push.ts';
import { roomView } from './roomView.ts';
import { mockSecureStorage } from './secureStorage.ts';
import { watch } from './watch.ts';

const KEY = 'playsPhone';

// The setting applies to all pages in this tab, until `?phone=off` ends it.
const choice = new URL(location.href).searchParams.get('phone');
if (choice !== null) sessionStorage.setItem(KEY, choice);
/**
 * No saved choice and off both mean no phone; any other value turns it on.
 */
const isPhone = ![null, 'off'].includes(sessionStorage.getItem(KEY));
/**
 * A function, so that none of the channels is created while the phone is off.
 */
const services = () => [
  ...roomView(),
  ...mockFormCamera().channels,
  mockPermissions(),
  mockSecureStorage(),
  mockHeartRateMonitor(),
  mockHealthStore(),
  appleHealth(),
  ...push().channels,
  ...watch().channels,
];
if (isPhone) Object.assign(window, { wexalHost: createMockHost(services()) });
