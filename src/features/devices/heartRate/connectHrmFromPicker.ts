import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { chooseInBrowser, isKnownInBrowser } from '#host/heartRateInBrowser.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { connectToHrmDevice, monitors, removeHrmDevice } from './monitors.ts';

/**
 * Returns the monitor. If the browser no longer has access to it, the member must select it again.
 */
async function findAgain(device: HRMDevice): Promise<HRMDevice | undefined> {
  const isKnown = monitors.read().bluetooth !== 'chooser' || (await isKnownInBrowser(device.id));
  return isKnown ? device : chooseInBrowser(device.name);
}

async function connect(find: () => Promise<HRMDevice | undefined>): Promise<void> {
  try {
    const device = await find();
    if (device) await connectToHrmDevice(device);
  } catch {
    showAppSnackBar(devicesTexts.failedToConnectToHRM);
  }
}

export const connectHrmFromPicker = (device: HRMDevice): Promise<void> =>
  connect(() => findAgain(device));

/** Must be called directly in a tap, otherwise the browser doesn't show its list. */
export const connectHrmFromBrowser = (): Promise<void> => connect(() => chooseInBrowser());

export async function confirmHrmRemoval(device: HRMDevice): Promise<void> {
  await showAppModal<void>({
    title: devicesTexts.removeBluetothDeviceQuestion,
    message: device.name,
    buttons: [
      { label: commonTexts.remove, action: () => removeHrmDevice(device) },
      { label: commonTexts.cancel },
    ],
  });
}
