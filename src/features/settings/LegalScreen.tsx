/*
 * Lists the legal documents as rows, most of which open a page of the website, while the terms of
 * service have a page in the app. The rows are built once, when the module loads, and don't depend
 * on the member.
 */
import { websiteUrl } from '#api/hosts.ts';
import type { ExternalLinkKind } from '#design/buttons/openExternalUrl.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import type { SettingsRow } from '#design/screen/SettingsList.tsx';
import { SettingsList } from '#design/screen/SettingsList.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { goTo } from '#navigation/navigator.ts';

/**
 * Returns a tap handler instead of opening the page at once. The rows call this while the module
 * loads, so the outer call must have no effect.
 */
const open = (path: string, kind: ExternalLinkKind) => () =>
  openExternalUrl(websiteUrl(path), { kind });

const rows: readonly SettingsRow[] = [
  {
    testKey: 'e2e:privacy_policy_item',
    title: commonTexts.privacyPolicy,
    onTap: open('/pages/privacy-policy', 'privacyPolicy'),
  },
  {
    testKey: 'e2e:consumer_health_data_policy_item',
    title: accountTexts.consumerHealthDataPrivacyPolicy,
    onTap: open('/pages/consumer-health-data/', 'consumerHealthDataPolicy'),
  },
  {
    testKey: 'e2e:terms_of_service_item',
    title: commonTexts.termsOfService,
    // Navigates within the app, so it needs neither a website path nor a link kind.
    onTap: () => goTo('displayTermsOfService', {}),
  },
  {
    testKey: 'e2e:patents_item',
    title: settingsTexts.patents,
    onTap: open('/pages/patents', 'patents'),
  },
];

export const LegalScreen = () => (
  <SettingsList title={settingsTexts.legal} testKey="e2e:legal_screen" rows={rows} />
);
