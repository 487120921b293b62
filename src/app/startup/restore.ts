import { identityDomain } from '#api/hosts.ts';
import { setTabularFiguresSwitch } from '#design/theme/tabularFigures.ts';
import { followVersionRequirements } from '#features/update/versionCheck.ts';
import { hostChannel } from '#host/channel.ts';
import { appBuildInfo } from '#host/device.ts';
import { SecureStorage } from '#models/account/session.ts';
import { actions } from '#store/actions/table.ts';
import { appStore, selectFromStore, storeActions } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { effects } from '../middleware/effects.ts';
import { followUserInErrorScope } from './errorScope.ts';
import { answerTokensToHost } from './hostTokens.ts';
import { wasLoggedOut, writeLoggedInFlag } from './loggedInFlag.ts';
import { keepMemberDataFresh } from './memberData.ts';
import { restoreSavedState } from './savedState/savedState.ts';
import { saveSoon, startSaving } from './savedState/saving.ts';

/**
 * A session ends here if its log-out was cut off: the flag is written at once, the state a moment
 * later. Or if it belongs to the identity provider of another environment.
 */
function dropOldSession(): void {
  const { token, auth0Domain } = selectFromStore((state) => state.secureStorage);
  if (token !== undefined && wasLoggedOut()) storeActions().purge();
  else if (auth0Domain !== undefined && auth0Domain !== identityDomain())
    storeActions().setSecureStorage(SecureStorage.make({}));
  else writeLoggedInFlag(token !== undefined);
}

/** The shell's video player and its view of the room prepare themselves long before they are shown. */
function wakeHostServices(): void {
  const player = hostChannel('com.wexal.timelinePlayer/player');
  player.call('setAdaptivePlaybackEnabled', { isEnabled: true }).catch(reportCaughtError);
  hostChannel('com.wexal.ar/main').call('init').catch(reportCaughtError);
}

/** Everything that the sign-in form can do without: it is loaded while the member types. */
export async function restore(): Promise<void> {
  import('./telemetry.ts').then(({ startTelemetry }) => startTelemetry()).catch(reportCaughtError);
  await restoreSavedState();
  appStore.setActions(actions);
  appStore.setEffects(effects);
  setTabularFiguresSwitch(isFeatureFlagOn('mobile_tabular_numerals'));
  startSaving();
  saveSoon();
  dropOldSession();
  storeActions().setAppVersionInfo(appBuildInfo);
  followUserInErrorScope();
  answerTokensToHost();
  wakeHostServices();
  keepMemberDataFresh();
  followVersionRequirements();
}
