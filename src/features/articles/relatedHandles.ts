import { classifyArticleLink } from './articleLink.ts';

const groups =
  '[class*="block-related-posts"], [class*="wp-block-columns"]:not([class*="block-header_article"])';

/** Cards have their links far inside; those in the text of a column stand higher, and suggest nothing. */
const links = [3, 4, 5].map((levels) => `:scope${' > *'.repeat(levels)} > [href]`).join(', ');

/** The articles that an article's cards lead to, in their order. */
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
