/*
 * Shows a dot and the name of the connected monitor, both taken from the shared `monitors` store,
 * so they change without any callback from the picker.
 */
import { useEffect } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { devicesTexts } from '#l10n/devices.ts';
import css from './HrmStatusBar.module.css';
import { autoConnectLastPairedHrm, monitors } from './monitors.ts';
import { openHrmPicker } from './openHrmPicker.tsx';

/**
 * Shows the connected heart-rate monitor on the page of a workout. A tap opens the list of
 * monitors.
 */
export function HrmStatusBar() {
  const connected = monitors.use((state) => state.connected);
  const [, choose] = useTask(openHrmPicker);
  // Runs once when the bar appears. It does nothing if no monitor was used before or one is
  // already connected or connecting, and a failed attempt stays silent.
  useEffect(() => void autoConnectLastPairedHrm(), []);
  return (
    <Tappable onTap={() => void choose()} className={css.bar}>
      <i className={`${css.dot} ${connected ? css.connected : ''}`} />
      <span className={css.text}>
        {connected
          ? `${devicesTexts.hrmConnected}: ${connected.name}`
          : devicesTexts.hrmNotConnected}
      </span>
    </Tappable>
  );
}
