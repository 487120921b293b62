/*
 * Renders the heart-rate monitors in two sections, the paired ones first and the discovered ones
 * below. Both sections read the shared `monitors` store, so a row shows a spinner or a check mark
 * as soon as that store changes, and taps call the connection functions instead of changing state
 * here. The picker owns the scan: it starts it while it is on top and stops it through an abort
 * signal. Stopping also clears the discovered monitors, so the second section empties with it.
 */
import { Check, ChevronRight, HeartPulse, Plus, Trash2 } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { useWhileOnTop } from '#design/hooks/useWhileOnTop.ts';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { hasNativeShell } from '#host/channel.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { devicesTexts } from '#l10n/devices.ts';
import { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { useFromStore } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import {
  confirmHrmRemoval,
  connectHrmFromBrowser,
  connectHrmFromPicker,
} from './connectHrmFromPicker.ts';
import css from './HrmDevicePicker.module.css';
import { disconnectHrmDevice, monitors, scanForMonitors } from './monitors.ts';

/**
 * Nothing may be connected or connecting, so undefined counts as different from every device.
 */
const isSame = (one: HRMDevice | undefined, other: HRMDevice): boolean =>
  one !== undefined && HRMDevice.equals(one, other);

interface HrmDeviceRowProps {
  readonly device: HRMDevice;
  readonly isPaired?: boolean;
}

/**
 * A tap toggles the connection. Both selectors reduce the store to a boolean for this device, so
 * the row follows its own monitor and not the whole state.
 */
function HrmDeviceRow({ device, isPaired = false }: HrmDeviceRowProps) {
  const isConnected = monitors.use(({ connected }) => isSame(connected, device));
  const isConnecting = monitors.use(({ connecting }) => isSame(connecting, device));
  // This is `false` for a discovered row, which `remove || null` below turns into null. The
  // spinner takes the same place, so a monitor can't be removed from its row while it is
  // connecting.
  const remove = isPaired && (
    <Tappable
      label={devicesTexts.removeDevice(device.name)}
      onTap={() => void confirmHrmRemoval(device)}
      className={css.remove}
    >
      <Icon of={Trash2} size={20} />
    </Tappable>
  );
  // `disconnectHrmDevice` rejects if nothing is connected or the monitor doesn't respond in time,
  // so the error is caught here. `connectHrmFromPicker` handles its own failures with a snack bar.
  return (
    <ListRow
      size="small"
      title={device.name}
      leading={
        isConnected ? (
          <Icon of={Check} className={css.connected} label={devicesTexts.hrmConnected} />
        ) : (
          <Icon of={HeartPulse} />
        )
      }
      trailing={isConnecting ? <LoadingSpinner size={16} stroke={3} /> : remove || null}
      onTap={() =>
        void (isConnected
          ? disconnectHrmDevice().catch(reportCaughtError)
          : connectHrmFromPicker(device))
      }
    />
  );
}

function PairedHrmDevices({ paired }: { readonly paired: readonly HRMDevice[] }) {
  const connected = monitors.use((state) => state.connected);
  // The connected monitor moves to the top and is left out of the rest, so it isn't listed twice.
  // With A and B paired and B connected, the result is B, A.
  const others = paired.filter((one) => !isSame(connected, one));
  const devices = connected ? [connected, ...others] : others;
  if (devices.length === 0) return null;
  return (
    <section>
      <h3 className={css.heading}>{devicesTexts.pairedDevices}</h3>
      {devices.map((device) => (
        <HrmDeviceRow key={device.id} device={device} isPaired />
      ))}
    </section>
  );
}

/** Explains why no monitors can be found, and opens the phone's settings. */
function BluetoothPromptCard({ page }: { readonly page: 'app' | 'bluetooth' }) {
  const title =
    page === 'app' ? devicesTexts.enableBluetoothPermission : devicesTexts.enableBluetooth;
  // Without the native shell there are no phone settings to open, so the card only shows its text.
  return (
    <Tappable
      onTap={hasNativeShell() ? () => void openPhoneSettings(page) : undefined}
      className={css.prompt}
    >
      <span className={css.promptTitle}>{title}</span>
      <Icon of={ChevronRight} size={16} />
      <span className={css.promptText}>{devicesTexts.enableBluetoothDescription}</span>
    </Tappable>
  );
}

function AvailableHrmDevices({ paired }: { readonly paired: readonly HRMDevice[] }) {
  const { bluetooth, isScanning, discovered, connected } = monitors.use((state) => state);
  // Keeps a monitor out of this section if the paired section already shows it, because a scan can
  // find paired monitors too.
  const isListedAbove = (device: HRMDevice) =>
    isSame(connected, device) || paired.some((one) => isSame(one, device));
  return (
    <section>
      <h3 className={css.heading}>
        {devicesTexts.availableDevices}
        {isScanning && <LoadingSpinner size={16} stroke={3} />}
      </h3>
      {bluetooth === 'notAvailable' && <BluetoothPromptCard page="bluetooth" />}
      {bluetooth === 'notPermitted' && <BluetoothPromptCard page="app" />}
      {bluetooth === 'chooser' && (
        <ListRow
          size="small"
          leading={<Icon of={Plus} />}
          title={devicesTexts.findHrm}
          onTap={() => void connectHrmFromBrowser()}
        />
      )}
      {discovered
        .filter((device) => !isListedAbove(device))
        .map((device) => (
          <HrmDeviceRow key={device.id} device={device} />
        ))}
    </section>
  );
}

/** Lists the member's paired monitors and those nearby. */
export function HrmDevicePicker() {
  // The store has no list until a monitor is paired.
  const paired = useFromStore((state) => state.pairedHRMDevices) ?? [];
  const hasMany = monitors.use(({ discovered }) => discovered.length > 1);
  // `scanForMonitors()` runs at once and starts the scan. The function it returns is what the
  // signal calls on abort, and that stops the scan.
  useWhileOnTop((signal) => signal.addEventListener('abort', scanForMonitors()));
  return (
    <div className={`${css.picker} ${hasMany ? css.many : ''}`}>
      <PairedHrmDevices paired={paired} />
      <AvailableHrmDevices paired={paired} />
    </div>
  );
}
