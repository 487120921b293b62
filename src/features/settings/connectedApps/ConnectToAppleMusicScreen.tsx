import { useEffect } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { reportConnected } from '#features/devices/reportConnected.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { socialTexts } from '#l10n/social.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { linkAppleMusicAccount, loadDeveloperToken, loadMusicToken } from './appleMusic.ts';
import { MusicPage } from './parts/MusicPage.tsx';

/** What the phone says of a refusal. */
interface Refusal {
  readonly code?: unknown;
  readonly message?: unknown;
}

function handleAppleMusicError(failure: unknown): void {
  const { code, message } = failure as Refusal;
  logAnalyticsEvent('connectionToAppleMusicFailed', { message: String(message) });
  if (code === 'auth-failed' && message !== 'restricted')
    void showAppModal<void>({
      title: settingsTexts.appleMusicRequestMediaPermissionsDialogTitle,
      message: settingsTexts.appleMusicRequestMediaPermissionsDialogContent,
      buttons: [
        { label: commonTexts.ok, action: () => openPhoneSettings('app') },
        { label: accountTexts.noThanks },
      ],
    });
  else if (code === 'auth-failed') showAppSnackBar(settingsTexts.appleMusicAccessRestrictedError);
  else if (code === 'noSubscription') showAppSnackBar(settingsTexts.appleMusicNoSubscription);
  else showAppSnackBar(settingsTexts.appleMusicAuthFailed);
}

export function ConnectToAppleMusicScreen() {
  const userId = useMemberId();
  const visit = useVisit();
  const developerToken = useLoad(loadDeveloperToken);
  const musicToken = useLoad(loadMusicToken, userId);
  const { result, error } = developerToken;
  useEffect(() => {
    if (error !== undefined) handleAppleMusicError(error);
  }, [error]);
  const [connecting, connect] = useTask(async () => {
    try {
      await linkAppleMusicAccount(userId, result!);
      if (visit.aborted) return;
      void reportConnected('Apple Music', { appleMusic: true });
      musicToken.reload();
      showAppSnackBar(settingsTexts.appleMusicAuthSucceeded);
    } catch (failure) {
      if (!visit.aborted) handleAppleMusicError(failure);
    }
  });
  return (
    <MusicPage
      testKey="e2e:connect_to_apple_music_screen"
      title={settingsTexts.appleMusic}
      explanation={settingsTexts.appleMusicExplanation}
    >
      <AppButton
        label={musicToken.result === undefined ? socialTexts.connect : settingsTexts.reconnect}
        minWidth={195}
        loading={developerToken.busy || musicToken.busy || connecting.busy}
        cta={{ buttonText: socialTexts.connect }}
        onTap={result === undefined ? undefined : connect}
      />
    </MusicPage>
  );
}
