import { Article, ArticleAuthor, ArticleImage } from '#models/catalogue/article.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';

/** The id of all unpublished articles. */
export const PREVIEW_ID = 'gid://shopify/Article/123';

/** Selectors for the text of an article in the themes of the shop. */
const bodies = [
  '[itemprop="articleBody"]',
  '.article__content',
  '.blog-article__content',
  '.article-content',
  '.article__body',
  'article .rte',
  '.rte',
  'main article',
  'article',
  'body',
];

/** Parses an article from its page in the shop. Returns undefined if it has no text. */
export function parseArticlePreview(html: string, link: string): Article | undefined {
  const page = new DOMParser().parseFromString(html, 'text/html');
  const meta = (attribute: 'property' | 'name', value: string) =>
    page.querySelector(`meta[${attribute}="${value}"]`)?.getAttribute('content')?.trim();
  const textOf = (selector: string) => page.querySelector(selector)?.textContent.trim();

  const content = bodies
    .map((selector) => page.querySelector(selector)?.innerHTML.trim())
    .find(Boolean);
  if (content === undefined) return undefined;
  const url = meta('property', 'og:image') ?? meta('name', 'image');
  return Article.make({
    id: PREVIEW_ID,
    title:
      meta('property', 'og:title') ??
      meta('name', 'title') ??
      textOf('h1') ??
      textOf('title') ??
      'Preview Article',
    excerpt: meta('property', 'og:description') ?? meta('name', 'description'),
    date: parseDateTime(meta('property', 'article:published_time') ?? ''),
    author: ArticleAuthor.make({
      name: meta('name', 'author') ?? meta('property', 'article:author') ?? 'Preview',
    }),
    image: url === undefined ? undefined : ArticleImage.make({ id: 'preview-image', url }),
    content,
    slug: new URL(link).pathname.split('/').filter(Boolean).at(-1),
    link,
  });
}
