/*
 * Checks how a preview page is parsed, which links are refused, and that only the latest request
 * decides what the shared preview holds. `fetch` is replaced in the loading tests, so they need no
 * network.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { clearArticlePreview, loadArticlePreview, readArticlePreview } from './articlePreview.ts';
import { parseArticlePreview } from './parseArticlePreview.ts';

const LINK = 'https://wexal.myshopify.com/blogs/news/rest-well?preview=1';
/**
 * The `nav` lies outside `article`, so it would show up in the content if the parser fell back to
 * `body`.
 */
const pageOf = (title: string) =>
  `<meta property="og:title" content="${title}"><nav>Shop</nav><article><p>Sleep.</p></article>`;

// The preview is shared by the whole module, so a result would otherwise carry over to the next
// test.
afterEach(clearArticlePreview);

test('parseArticlePreview reads the article without the rest of the page', () => {
  expect(parseArticlePreview(pageOf('Rest Well'), LINK)).toMatchObject({
    title: 'Rest Well',
    content: '<p>Sleep.</p>',
    slug: 'rest-well',
    author: { name: 'Preview' },
  });
});

// One row for each check, in the order in which they run: blank after trimming, not a URL, and a
// foreign host.
test.each([
  ['  ', 'Enter a Shopify preview link to load.'],
  ['rest-well', 'Invalid URL. Paste the full Shopify preview link.'],
  ['https://example.com/rest-well', 'Only Shopify preview links are supported.'],
])(
  'loadArticlePreview rejects the link "%s", and ignores an earlier one that is still loading',
  async (link, message) => {
    vi.stubGlobal('fetch', async () => new Response(pageOf('Earlier')));
    // The first call is still waiting for its response when the second one is refused, so its
    // article has to be dropped.
    await Promise.all([loadArticlePreview(LINK), loadArticlePreview(link)]);
    expect(readArticlePreview()).toMatchObject({ message, article: undefined });
  },
);

test('loadArticlePreview shows the article of the latest link, regardless of the order of the responses', async () => {
  const answers: ((page: Response) => void)[] = [];
  vi.stubGlobal('fetch', () => new Promise((resolve) => answers.push(resolve)));
  // Both calls reach `fetch` before they first wait, so `answers` already holds two resolvers, in
  // the order of the links.
  const loads = [loadArticlePreview(LINK), loadArticlePreview(`${LINK}2`)];
  answers[1]!(new Response(pageOf('Second')));
  answers[0]!(new Response(pageOf('First')));
  await Promise.all(loads);
  expect(readArticlePreview().article?.title).toBe('Second');
});
