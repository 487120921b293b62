import { afterEach, expect, test, vi } from 'vitest';
import { clearArticlePreview, loadArticlePreview, readArticlePreview } from './articlePreview.ts';
import { parseArticlePreview } from './parseArticlePreview.ts';

const LINK = 'https://wexal.myshopify.com/blogs/news/rest-well?preview=1';
const pageOf = (title: string) =>
  `<meta property="og:title" content="${title}"><nav>Shop</nav><article><p>Sleep.</p></article>`;

afterEach(clearArticlePreview);

test('an article is read from its page, without what stands around it', () => {
  expect(parseArticlePreview(pageOf('Rest Well'), LINK)).toMatchObject({
    title: 'Rest Well',
    content: '<p>Sleep.</p>',
    slug: 'rest-well',
    author: { name: 'Preview' },
  });
});

test.each([
  ['  ', 'Enter a Shopify preview link to load.'],
  ['rest-well', 'Invalid URL. Paste the full Shopify preview link.'],
  ['https://example.com/rest-well', 'Only Shopify preview links are supported.'],
])('the link "%s" is refused, whatever an earlier one brings', async (link, message) => {
  vi.stubGlobal('fetch', async () => new Response(pageOf('Earlier')));
  await Promise.all([loadArticlePreview(LINK), loadArticlePreview(link)]);
  expect(readArticlePreview()).toMatchObject({ message, article: undefined });
});

test('of two links the last one wins, whichever answers last', async () => {
  const answers: ((page: Response) => void)[] = [];
  vi.stubGlobal('fetch', () => new Promise((resolve) => answers.push(resolve)));
  const loads = [loadArticlePreview(LINK), loadArticlePreview(`${LINK}2`)];
  answers[1]!(new Response(pageOf('Second')));
  answers[0]!(new Response(pageOf('First')));
  await Promise.all(loads);
  expect(readArticlePreview().article?.title).toBe('Second');
});
