import { classifyArticleLink } from './articleLink.ts';

const groups =
  '[class*="block-related-posts"], [class*="wp-block-columns"]:not([class*="block-header_article"])';

/** Matches the links of cards. They are nested deeper than links in the text of a column. */
const links = [3, 4, 5].map((levels) => `:scope${' > *'.repeat(levels)} > [href]`).join(', ');

/** Returns the handles of the articles that the cards in an article link to, in order. */
export function relatedHandles(content: string): readonly string[] {
  const { body } = new DOMParser().parseFromString(content, 'text/html');
  const found = [...body.querySelectorAll(groups)].flatMap((group) =>
    Array.from(group.querySelectorAll(links), (link) => {
      const target = classifyArticleLink(link.getAttribute('href') ?? '');
      return target.type === 'blog' ? target.handle : '';
    }),
  );
  return [...new Set(found.filter(Boolean))];
}
