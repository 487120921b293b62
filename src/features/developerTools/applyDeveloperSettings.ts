import { currentEnvironment } from '#api/hosts.ts';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { logOut } from '#features/account/logOut.ts';
import { unavailable } from '#host/channel.ts';
import { setHostProxy } from '#host/developerTools.ts';
import type { Environment } from '#models/account/app.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { FlagDraft } from './flags/flagDraft.ts';
import { saveFlags } from './flags/saveFlags.ts';
import type { DevicePreset } from './simulateDevice.ts';
import { simulateDevice } from './simulateDevice.ts';

export interface Proxy {
  readonly host: string;
  readonly port: string;
}

interface DeveloperSettings {
  readonly environment: Environment;
  readonly flags: FlagDraft;
  readonly device: DevicePreset | undefined;
  readonly proxy: Proxy;
}

export const currentProxy = (): Proxy =>
  selectFromStore(({ proxyHost = '', proxyPort = '' }) => ({ host: proxyHost, port: proxyPort }));

/** Sets the proxy of the native shell. It applies when the app is restarted. */
export async function applyProxy(proxy: Proxy): Promise<void> {
  const { host, port } = currentProxy();
  if (proxy.host === host && proxy.port === port) return;
  if ((await setHostProxy(proxy)) === unavailable) {
    await showAlert('Proxy not changed', 'Browsers use the proxy from their own settings.');
    return;
  }
  storeActions().setProxy(proxy);
  await showAlert('Proxy changed', 'To apply the changes relaunch the application');
}

/**
 * Logs the member out and switches the environment, because each environment has its own accounts.
 * Returns false if the log-out failed.
 */
async function switchEnvironment(environment: Environment): Promise<boolean> {
  if (environment === currentEnvironment()) return true;
  await logOut();
  if (selectFromStore(selectSignedInMemberId) !== undefined) return false;
  storeActions().setEnvironmentOverride(environment);
  return true;
}

/**
 * Applies the settings from the developer tools. Returns false if the environment couldn't be
 * switched.
 */
export async function applyDeveloperSettings(settings: DeveloperSettings): Promise<boolean> {
  simulateDevice(settings.device);
  saveFlags(settings.flags);
  if (!(await switchEnvironment(settings.environment))) return false;
  await applyProxy(settings.proxy);
  return true;
}
