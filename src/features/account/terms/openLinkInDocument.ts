/*
 * Opens a link tapped inside a legal document as an external URL.
 */
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';

export const openLinkInDocument = (link: string): void =>
  openExternalUrl(link, { kind: 'termsOfServiceHyperlink' });
