/*
 * Holds one shared preview of an article and loads it from a link. A load checks the link,
 * publishes a loading state, fetches and parses the page, and then publishes either an article or
 * a message. A counter guards the last step, because responses can arrive in a different order
 * than their requests.
 */
import { shopUrl } from '#api/hosts.ts';
import type { Article } from '#models/catalogue/article.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { parseArticlePreview } from './parseArticlePreview.ts';

interface ArticlePreview {
  readonly link?: string | undefined;
  readonly article?: Article | undefined;
  /** The reason why there is no article. */
  readonly message?: string | undefined;
  readonly isLoading?: boolean | undefined;
}

const nothing = { link: undefined, article: undefined, message: undefined, isLoading: undefined };

/** An unpublished article that its editors preview in the app. */
const preview = createSharedStore(nothing as ArticlePreview, {
  // Starting from `nothing` clears the fields that `next` omits, so a finished load needn't reset
  // `isLoading`, and a refusal removes the previous article.
  changed: (_state, next: ArticlePreview) => ({ ...nothing, ...next }),
});

export const useArticlePreview = preview.use;
export const readArticlePreview = preview.read;

const isPreviewHost = ({ host }: URL): boolean =>
  host.includes('shopify') || host === new URL(shopUrl('')).host;

/**
 * The number of the newest request. Clearing the preview raises it too, so that a load still under
 * way can't bring its article back.
 */
let latest = 0;

export function clearArticlePreview(): void {
  latest++;
  preview.actions.changed({});
}

/**
 * Failures of the request and of parsing are returned as messages instead of being thrown, so the
 * loading state is replaced in these cases too.
 */
async function fetchPreview(link: string): Promise<ArticlePreview> {
  try {
    const response = await fetch(link, { headers: { 'Content-Type': 'application/json' } });
    if (!response.ok) return { message: `Failed to load preview (HTTP ${response.status}).` };
    const article = parseArticlePreview(await response.text(), link);
    if (article) return { article };
    return { message: 'Could not parse article content from the preview page.' };
  } catch (error) {
    return { message: `Failed to load preview: ${String(error)}` };
  }
}

/** Loads the article from its page in the shop. Only the latest link counts. */
export async function loadArticlePreview(text: string): Promise<void> {
  // The number is taken before the checks, so a refused link also outdates an earlier load.
  const load = ++latest;
  const link = text.trim();
  const refuse = (message: string) => preview.actions.changed({ link: link || undefined, message });
  if (link === '') return refuse('Enter a Shopify preview link to load.');
  if (!URL.canParse(link)) return refuse('Invalid URL. Paste the full Shopify preview link.');
  if (!isPreviewHost(new URL(link))) return refuse('Only Shopify preview links are supported.');
  preview.actions.changed({ link, isLoading: true });
  const found = await fetchPreview(link);
  // If load 1 finishes after load 2 has begun, 1 is compared with 2 and its result is dropped.
  if (load === latest) preview.actions.changed({ link, ...found });
}
