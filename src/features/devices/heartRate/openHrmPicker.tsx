/*
 * Checks the Bluetooth state, asks for access if that state calls for it, and then opens either
 * the picker or a message about what is in the way. The state is read a second time after the
 * request, and the choice between picker and message rests on that later reading.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { hasNativeShell } from '#host/channel.ts';
import type { BluetoothState } from '#host/heartRateMonitor.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { askForBluetooth } from './askForBluetooth.ts';
import { HrmDevicePicker } from './HrmDevicePicker.tsx';
import { checkBluetooth } from './monitors.ts';

/** Explains why monitors can't be found, and offers to open the phone's settings. */
async function explainObstacle(context: TaskContext, bluetooth: BluetoothState): Promise<void> {
  if (bluetooth === 'unsupported')
    return context.showAlert(
      devicesTexts.bluetoothUnsupported,
      devicesTexts.bluetoothUnsupportedDescription,
    );
  // Each remaining state except 'notAvailable' is handled as a missing permission, so the button
  // then leads to the app's own settings and not to the Bluetooth settings.
  const isOff = bluetooth === 'notAvailable';
  const open = () => openPhoneSettings(isOff ? 'bluetooth' : 'app');
  await context.showModal<void>({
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

/** Opens the list of heart-rate monitors. Requests permissions first if necessary. */
export async function openHrmPicker(context: TaskContext): Promise<void> {
  let bluetooth = await checkBluetooth();
  // 'chooser' goes straight to the picker and 'unsupported' straight to the alert. 'available' is
  // not exempt, so access is requested in that state too.
  if (!['chooser', 'unsupported'].includes(bluetooth)) {
    const isAllowed = await askForBluetooth(context);
    bluetooth = await checkBluetooth(); // the permissions can change the state
    // A refusal while Bluetooth is available ends quietly. After a refusal in another state, the
    // checks below still decide what to show.
    if (!isAllowed && bluetooth === 'available') return;
  }
  if (bluetooth !== 'available' && bluetooth !== 'chooser')
    return explainObstacle(context, bluetooth);
  await context.showModal({
    title: devicesTexts.chooseDeviceToConnectTo,
    body: <HrmDevicePicker />,
  });
}
