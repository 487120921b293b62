import { AppButton } from '#design/buttons/AppButton.tsx';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import type { AppModalSpec } from '#design/layer/AppModalSpec.ts';
import { reportConnected } from '#features/devices/reportConnected.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import {
  linkAppleMusicAccount,
  loadDeveloperToken,
  loadMusicToken,
  NO_REASON,
} from './appleMusic.ts';
import { MusicPage } from './parts/MusicPage.tsx';

/** The error that the native shell returns if it can't connect. */
interface PhoneRefusal {
  readonly code?: string;
  readonly message?: string | null;
}

const permissionsRequired: AppModalSpec<void> = {
  title: settingsTexts.appleMusicRequestMediaPermissionsDialogTitle,
  message: settingsTexts.appleMusicRequestMediaPermissionsDialogContent,
  buttons: [
    { label: commonTexts.ok, action: () => openPhoneSettings('app') },
    { label: commonTexts.noThanks },
  ],
};

async function explainFailure(context: TaskContext, failure: unknown): Promise<void> {
  const { code, message } = failure as PhoneRefusal;
  logAnalyticsEvent('connectionToAppleMusicFailed', { message: message ?? NO_REASON });
  if (failure instanceof UserFacingError) throw failure;
  if (code === 'noSubscription') context.showSnackBar(settingsTexts.appleMusicNoSubscription);
  else if (code !== 'auth-failed') context.showSnackBar(settingsTexts.appleMusicAuthFailed);
  else if (message === 'restricted')
    context.showSnackBar(settingsTexts.appleMusicAccessRestrictedError);
  else await context.showModal(permissionsRequired);
}

export function ConnectToAppleMusicScreen() {
  const userId = useMemberId();
  const developerToken = useLoad(loadDeveloperToken);
  const musicToken = useLoad(loadMusicToken, userId);
  const { result, error } = developerToken;
  useEffectWhen(
    error !== undefined,
    () => void runTask((context) => explainFailure(context, error)),
  );
  const [connecting, connect] = useTask(async (context) => {
    try {
      await linkAppleMusicAccount(userId, result!);
    } catch (failure) {
      return explainFailure(context, failure);
    }
    void reportConnected('Apple Music', { appleMusic: true });
    musicToken.reload();
    context.showSnackBar(settingsTexts.appleMusicAuthSucceeded);
  });
  return (
    <MusicPage
      testKey="e2e:connect_to_apple_music_screen"
      title={settingsTexts.appleMusic}
      explanation={settingsTexts.appleMusicExplanation}
    >
      <AppButton
        label={musicToken.result === undefined ? commonTexts.connect : settingsTexts.reconnect}
        minWidth={195}
        loading={developerToken.busy || musicToken.busy || connecting.busy}
        cta={{ buttonText: commonTexts.connect }}
        onTap={result === undefined ? undefined : connect}
      />
    </MusicPage>
  );
}
