import { useEffect, useRef } from 'react';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { shellTexts } from '#l10n/shell.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { TimelinePlayer } from './video/TimelinePlayer.ts';

/**
 * Warns the member when a maintenance is announced while the page is open. Pauses the video during
 * the warning, if one is given.
 */
export function useMaintenanceWarning(player?: TimelinePlayer): void {
  const isUpcoming = useFeatureFlag('server_maintenance_upcoming');
  const wasUpcoming = useRef(isUpcoming);
  useEffect(() => {
    const isNews = isUpcoming && !wasUpcoming.current;
    wasUpcoming.current = isUpcoming;
    if (!isNews) return;
    const wasPaused = player?.state.getState().pace === 'paused';
    player?.pause();
    const warned = showAlert(
      shellTexts.systemMaintenanceWarningTitle,
      shellTexts.systemMaintenanceWorkoutWarning,
    );
    void warned.then(() => wasPaused || player?.play());
  }, [isUpcoming, player]);
}
