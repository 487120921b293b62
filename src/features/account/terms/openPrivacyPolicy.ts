/*
 * Opens the privacy policy page of the website as an external URL.
 */
import { websiteUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';

export const openPrivacyPolicy = () =>
  openExternalUrl(websiteUrl('/pages/privacy-policy'), { kind: 'privacyPolicy' });
