import { webAddress } from '#api/hosts.ts';
import { canOpenLink, openLink } from '#host/links.ts';
import { commonTexts } from '#l10n/common.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { tell } from '../layer/showAppModal.tsx';
import { currentScreenTitle } from './reportTap.ts';

/** What the link leads to, as analytics count it. */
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
  /** Opens in place of a link that can't be opened here, such as one into another app. */
  readonly fallback?: string | undefined;
  /** Tells the member that nothing could be opened. */
  readonly errorMessage?: string | undefined;
  /** Whose page it is, for the kind 'instagram'. */
  readonly instagramHandle?: string | undefined;
}

/** Whether the maker's own web site shows the page: the host counts, not what else the link says. */
function isOwnPage(link: string): boolean {
  const { protocol, hostname } = new URL(link);
  const domain = new URL(webAddress('/')).hostname.replace(/^www\./, '');
  return protocol.startsWith('http') && `.${hostname}`.endsWith(`.${domain}`);
}

/** Lets the maker's own pages know the member. The shop and mere files don't need to. */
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

/** Opens a place in the app if the link names one, and says whether it does. */
type OpenInApp = (link: string) => boolean;
let openInApp: OpenInApp = () => false;

/** Tells how the app's own links open. */
export const openOwnLinksBy = (open: OpenInApp): void => {
  openInApp = open;
};

/**
 * Opens a page, a letter or a call outside the app: the way for every link in a text. One that leads
 * into the app opens here.
 */
export function openExternalUrl(link: string, options: ExternalLinkOptions = {}): void {
  const { kind = 'defaultName', fallback, errorMessage, instagramHandle } = options;
  const target = [link, fallback ?? ''].find(canOpenLink);
  if (target === undefined) {
    void tell(commonTexts.error, errorMessage ?? commonTexts.urlLauncherErrorMessage);
    return;
  }
  if (openInApp(target)) return;
  openLink(withMemberId(target));
  logAnalyticsEvent('webviewOpened', {
    screenTitle: currentScreenTitle(),
    webview: webviewName(kind, instagramHandle),
  });
}
