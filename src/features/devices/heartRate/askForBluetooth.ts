/*
 * Asks for the Bluetooth permissions one after the other and then, if necessary, explains the
 * location permission before asking for it.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { permissionStatus, requestPermissionStatus } from '#host/permissions.ts';
import { commonTexts } from '#l10n/common.ts';
import { devicesTexts } from '#l10n/devices.ts';

/**
 * Requests all permissions that the phone needs to scan for monitors. Returns true if they are
 * granted.
 */
export async function askForBluetooth(context: TaskContext): Promise<boolean> {
  for (const permission of ['bluetooth', 'bluetoothScan', 'bluetoothConnect'] as const)
    if ((await requestPermissionStatus(permission)) !== 'granted') return false;
  // Only `denied` leads to the dialog.
  if ((await permissionStatus('location')) !== 'denied') return true;
  const agrees = await context.showModal({
    title: devicesTexts.locationIsNeeded,
    message: devicesTexts.locationIsNeededDescription,
    barrierDismissible: false,
    showCloseButton: true,
    buttons: [{ label: commonTexts.continueText, action: () => true }],
  });
  // Closing the dialog doesn't give `true`, so the phone isn't asked for the location.
  return agrees === true && (await requestPermissionStatus('location')) === 'granted';
}
