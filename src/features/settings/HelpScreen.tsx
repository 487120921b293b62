/*
 * Lists the ways to get help: a support page outside the app, a dialog with the app's version, and
 * the page for deleting the account. The rows are a constant built when the module loads, as none
 * of them depends on the member or on state.
 */
import { supportUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import type { SettingsRow } from '#design/screen/SettingsList.tsx';
import { SettingsList } from '#design/screen/SettingsList.tsx';
import { appBuildInfo } from '#host/device.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';

const { version, buildNumber } = appBuildInfo;

const rows: readonly SettingsRow[] = [
  {
    testKey: 'e2e:customer_support_item',
    title: settingsTexts.customerSupport,
    // `supportUrl` is called on the tap and not while the rows are built.
    onTap: () => openExternalUrl(supportUrl(), { kind: 'support' }),
  },
  {
    testKey: 'e2e:app_version_item',
    title: settingsTexts.appVersion,
    // Version 1.2.0 with build 34, for example, is passed to the text as `1.2.0 (34)`.
    onTap: () =>
      showAppModal({
        testKey: 'e2e:app_version_dialog',
        title: settingsTexts.appVersion,
        message: settingsTexts.version(`${version} (${buildNumber})`),
        buttons: [{ label: commonTexts.ok }],
      }),
  },
  {
    testKey: 'e2e:delete_account_item',
    title: settingsTexts.deleteAccount,
    onTap: () => goTo('deleteAccount', {}),
  },
];

export const HelpScreen = () => (
  <SettingsList title={settingsTexts.help} testKey="e2e:help_screen" rows={rows} />
);
