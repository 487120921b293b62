import { webAddress } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';

export const openPrivacyPolicy = () =>
  openExternalUrl(webAddress('/pages/privacy-policy'), { kind: 'privacyPolicy' });
