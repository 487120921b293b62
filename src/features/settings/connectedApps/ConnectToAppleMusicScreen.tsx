/*
 * Links the member's Apple Music account from a page with a single button. Two tokens are loaded:
 * the developer token is needed to connect, while the member's music token only decides whether
 * the button says Connect or Reconnect. A failure to load the developer token and a failure to
 * link both end in `tellWhyNot`, which logs the failure and picks the message.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import type { AppModalSpec } from '#design/layer/AppModalSpec.ts';
import type { Here } from '#design/screen/here.ts';
import { Refusal } from '#design/screen/refusal.ts';
import { runTask } from '#design/screen/runTask.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { useWhen } from '#design/screen/useWhen.ts';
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

/**
 * Asked when access failed for a reason other than a restriction. OK leads to the phone's settings
 * for the app.
 */
const permissionsRequired: AppModalSpec<void> = {
  title: settingsTexts.appleMusicRequestMediaPermissionsDialogTitle,
  message: settingsTexts.appleMusicRequestMediaPermissionsDialogContent,
  buttons: [
    { label: commonTexts.ok, action: () => openPhoneSettings('app') },
    { label: commonTexts.noThanks },
  ],
};

async function tellWhyNot(here: Here, failure: unknown): Promise<void> {
  // The cast checks nothing, so either field may be missing. An ordinary `Error` without a code,
  // for example, ends in the general `appleMusicAuthFailed` message.
  const { code, message } = failure as PhoneRefusal;
  logAnalyticsEvent('connectionToAppleMusicFailed', { message: message ?? NO_REASON });
  // Rethrown for the surrounding task to handle, after it has been logged like the others.
  if (failure instanceof Refusal) throw failure;
  // The order matters: the second branch takes each remaining code except `auth-failed`, so
  // `noSubscription` has to be tested before it. The last two branches then tell apart the
  // messages of `auth-failed`.
  if (code === 'noSubscription') here.say(settingsTexts.appleMusicNoSubscription);
  else if (code !== 'auth-failed') here.say(settingsTexts.appleMusicAuthFailed);
  else if (message === 'restricted') here.say(settingsTexts.appleMusicAccessRestrictedError);
  else await here.ask(permissionsRequired);
}

export function ConnectToAppleMusicScreen() {
  const userId = useMemberId();
  const developerToken = useLoad(loadDeveloperToken);
  const musicToken = useLoad(loadMusicToken, userId);
  const { result, error } = developerToken;
  // Reported without a tap, because the button has no handler while there is no developer token.
  useWhen(error !== undefined, () => void runTask((here) => tellWhyNot(here, error)));
  const [connecting, connect] = useTask(async (here) => {
    try {
      // `result` is set here, since the button passes `connect` on only once the token has loaded.
      await linkAppleMusicAccount(userId, result!);
    } catch (failure) {
      // Returning skips the report and the success message below.
      return tellWhyNot(here, failure);
    }
    void reportConnected('Apple Music', { appleMusic: true });
    // Loads the music token again, whose presence changes the label to Reconnect.
    musicToken.reload();
    here.say(settingsTexts.appleMusicAuthSucceeded);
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
