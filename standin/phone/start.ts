/*
 * Decides while the page loads whether it gets a played phone, and if so puts one on `window` as
 * `wexalHost`.
 */
import { formCamera } from './formCamera.ts';
import { appleHealth, healthStore } from './healthStore.ts';
import { heartRateMonitor } from './heartRateMonitor.ts';
import { permissions } from './permissions.ts';
import { playPhone } from './playPhone.ts';
import { push } from './push.ts';
import { roomView } from './roomView.ts';
import { watch } from './watch.ts';

const KEY = 'playsPhone';

// The setting applies to all pages in this tab, until `?phone=off` ends it.
const wish = new URL(location.href).searchParams.get('phone');
// Without the parameter the tab keeps its earlier choice, so `?phone=on` still holds after a move
// to an address that lacks it.
if (wish !== null) sessionStorage.setItem(KEY, wish);
const isPhone = ![null, 'off'].includes(sessionStorage.getItem(KEY));
const services = () => [
  ...roomView(),
  ...formCamera().channels,
  permissions(),
  heartRateMonitor(),
  healthStore(),
  appleHealth(),
  ...push().channels,
  ...watch().channels,
];
// The services are made only here, so a page without the phone creates none.
if (isPhone) Object.assign(window, { wexalHost: playPhone(services()) });
