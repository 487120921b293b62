import { useEffect, useRef } from 'react';
import { tell } from '#design/layer/showAppModal.tsx';
import { shellTexts } from '#l10n/shell.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { TimelinePlayer } from './film/TimelinePlayer.ts';

/** Stops the film to say that the maintenance is near; who came later has been told before. */
export function useMaintenanceWarning(player: TimelinePlayer): void {
  const isUpcoming = useFeatureFlag('server_maintenance_upcoming');
  const wasUpcoming = useRef(isUpcoming);
  useEffect(() => {
    const isNews = isUpcoming && !wasUpcoming.current;
    wasUpcoming.current = isUpcoming;
    if (!isNews) return;
    const wasPaused = player.state.getState().pace === 'paused';
    player.pause();
    const warned = tell(
      shellTexts.systemMaintenanceWarningTitle,
      shellTexts.systemMaintenanceWorkoutWarning,
    );
    void warned.then(() => wasPaused || player.play());
  }, [isUpcoming, player]);
}
