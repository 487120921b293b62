import { websiteUrl } from '#api/hosts.ts';
import { canOpenLink, openLink } from '#host/links.ts';
import { commonTexts } from '#l10n/common.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { showAlert } from '../layer/showAppModal.tsx';
import { currentScreenTitle } from './reportTap.ts';

/** The kind of link, for analytics. */
export type ExternalLinkKind =
  | 'article'
  | 'articleHyperlink'
  | 'articleInstagramEmbed'
  | 'articleYoutubeVideo'
  | 'betaEmail'
  | 'coachProfile'
  | 'consumerHealthDataPolicy'
  | 'customerCare'
  | 'customerCarePhone'
  | 'defaultName'
  | 'instagram'
  | 'patents'
  | 'privacyPolicy'
  | 'referralTerms'
  | 'stravaConnect'
  | 'support'
  | 'termsOfServiceHyperlink'
  | 'tryWexal'
  | 'wexalAccessories';

interface ExternalLinkOptions {
  readonly kind?: ExternalLinkKind | undefined;
  /** Opens instead of the link if that fails, for example because the other app isn't installed. */
  readonly fallback?: string | undefined;
  /** Shown if neither the link nor the fallback can be opened. */
  readonly errorMessage?: string | undefined;
  /** Name of the account, for the kind 'instagram'. */
  readonly instagramHandle?: string | undefined;
}

/**
 * True for pages of our own website. Only the host counts, because any link can contain our name.
 */
function isOwnPage(link: string): boolean {
  const { protocol, hostname } = new URL(link);
  const domain = new URL(websiteUrl('/')).hostname.replace(/^www\./, '');
  return protocol.startsWith('http') && `.${hostname}`.endsWith(`.${domain}`);
}

/** Adds the member's id to links to our own website. The shop and files don't need it. */
function withMemberId(link: string): string {
  const memberId = selectFromStore(selectSignedInMemberId);
  const isAnonymous = link.includes('gearshop') || /\.(pdf|jpg|jpeg|png)$/.test(link);
  if (memberId === undefined || isAnonymous || !isOwnPage(link)) return link;
  const [, page = '', place = ''] = /^([^#]*)(.*)$/.exec(link) ?? [];
  const separator = page.includes('?') ? '&' : page.endsWith('/') ? '?' : '/?';
  return `${page}${separator}ajs_trait_wexalid=${encodeURIComponent(memberId)}${place}`;
}

const webviewName = (kind: ExternalLinkKind, handle = ''): string =>
  kind === 'instagram'
    ? `instagram @${handle} opened`
    : kind.replace(/(?=[A-Z])/g, ' ').toLowerCase();

/** Opens a link inside the app. Returns false if the link doesn't belong to the app. */
type OpenInApp = (link: string) => boolean;
let openInApp: OpenInApp = () => false;

/** Sets the function that opens links into the app. */
export const openOwnLinksBy = (open: OpenInApp): void => {
  openInApp = open;
};

/**
 * Opens a website, an email or a phone call outside the app. All links in texts must use it. Links
 * into the app open inside the app.
 */
export function openExternalUrl(link: string, options: ExternalLinkOptions = {}): void {
  const { kind = 'defaultName', fallback, errorMessage, instagramHandle } = options;
  const target = [link, fallback ?? ''].find(canOpenLink);
  if (target === undefined) {
    void showAlert(commonTexts.error, errorMessage ?? commonTexts.urlLauncherErrorMessage);
    return;
  }
  if (openInApp(target)) return;
  openLink(withMemberId(target));
  logAnalyticsEvent('webviewOpened', {
    screenTitle: currentScreenTitle(),
    webview: webviewName(kind, instagramHandle),
  });
}
