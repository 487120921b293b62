/*
 * Lets a member collect the native logs and pass them to the share sheet. Native logging is
 * switched on while the button is mounted and off again afterwards, so the logs cover the time in
 * the player. Failures end in a short message and don't reach the caller.
 */
import { Share } from 'lucide';
import { useEffect, useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { collectHostLogs, setNativeLoggingEnabled } from '#host/log.ts';
import { shareHostFile } from '#host/sharing.ts';
import { playerTexts } from '#l10n/player.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import css from './PlayerLog.module.css';
import type { TimelinePlayer } from './video/TimelinePlayer.ts';

async function shareWorkoutLogs(player: TimelinePlayer): Promise<void> {
  // Playback stops first, so the workout doesn't run on while the member shares the file.
  player.pause();
  try {
    const fileName = await collectHostLogs();
    // The host can answer without a file name. That isn't an exception, so it gets its own message
    // and no error report.
    if (typeof fileName !== 'string') return showAppSnackBar(playerTexts.failedToCollectLogs);
    await shareHostFile({ title: playerTexts.shareLogs, fileName, mimeType: 'application/zip' });
  } catch (error) {
    // Covers both steps, since collecting and sharing can each fail.
    reportCaughtError(error);
    showAppSnackBar(playerTexts.failedToCollectOrShareLogs);
  }
}

/**
 * A button that shares the player's logs from the native shell, for members who help to find a bug.
 * Hidden unless its feature flag is on.
 */
export function PlayerLog({ player }: { readonly player: TimelinePlayer }) {
  // Read once on mount, so a later change of the flag neither shows nor removes the button during
  // playback.
  const [isOn] = useState(() => isFeatureFlagOn('mobile_player_log'));
  useEffect(() => {
    if (!isOn) return;
    void setNativeLoggingEnabled(true);
    return () => void setNativeLoggingEnabled(false);
  }, [isOn]);
  return (
    isOn && (
      <Tappable
        label={playerTexts.shareLogs}
        onTap={() => void shareWorkoutLogs(player)}
        className={css.share}
      >
        <Icon of={Share} />
      </Tappable>
    )
  );
}
