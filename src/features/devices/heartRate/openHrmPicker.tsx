import type { Here } from '#design/screen/here.ts';
import { hasNativeShell } from '#host/channel.ts';
import type { BluetoothState } from '#host/heartRateMonitor.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { askForBluetooth } from './askForBluetooth.ts';
import { HrmDevicePicker } from './HrmDevicePicker.tsx';
import { checkBluetooth } from './monitors.ts';

/** Says why there are no monitors to choose from, and leads to where the member can change that. */
async function tellObstacle(here: Here, bluetooth: BluetoothState): Promise<void> {
  if (bluetooth === 'unsupported')
    return here.tell(
      devicesTexts.bluetoothUnsupported,
      devicesTexts.bluetoothUnsupportedDescription,
    );
  const isOff = bluetooth === 'notAvailable';
  const open = () => openPhoneSettings(isOff ? 'bluetooth' : 'app');
  await here.ask<void>({
    title: isOff ? devicesTexts.bluetoothNeedToBeEnabled : devicesTexts.allowBluetoothPermission,
    message: isOff
      ? devicesTexts.bluetoothNeedToBeEnabledDescription
      : devicesTexts.bluetoothPermissionDescription,
    buttons: [
      hasNativeShell()
        ? { label: commonTexts.openSettings, action: open }
        : { label: commonTexts.ok },
    ],
  });
}

/** Lets the member choose the monitor that measures their heart. */
export async function openHrmPicker(here: Here): Promise<void> {
  let bluetooth = await checkBluetooth();
  if (!['chooser', 'unsupported'].includes(bluetooth)) {
    const isAllowed = await askForBluetooth(here);
    bluetooth = await checkBluetooth(); // the answer may have changed it
    if (!isAllowed && bluetooth === 'available') return;
  }
  if (bluetooth !== 'available' && bluetooth !== 'chooser') return tellObstacle(here, bluetooth);
  await here.ask({ title: devicesTexts.chooseDeviceToConnectTo, body: <HrmDevicePicker /> });
}
