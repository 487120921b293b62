import { webAddress } from '#api/hosts.ts';

/** What a link in an article leads to. */
type ArticleLink =
  | { readonly type: 'blog'; readonly link: string; readonly handle: string }
  | { readonly type: 'instagram'; readonly link: string; readonly name: string }
  | { readonly type: 'coach' | 'other'; readonly link: string };

const INSTAGRAM = /^(?:https?:\/\/)?(?:www\.)?instagram\.com\/([^/?#]+)/;

const lastPart = (link: string): string =>
  link
    .replace(/[?#].*/, '')
    .split('/')
    .findLast(Boolean) ?? '';

/** A link that begins with a slash is a page of the maker's own site. */
export function classifyArticleLink(link: string): ArticleLink {
  const [, name] = INSTAGRAM.exec(link) ?? [];
  if (name !== undefined) return { type: 'instagram', link, name };
  if (link.startsWith('/blog')) return { type: 'blog', link, handle: lastPart(link) };
  if (link.startsWith('/coaches')) return { type: 'coach', link: webAddress('/coaches') };
  return { type: 'other', link: link.startsWith('/') ? webAddress(link) : link };
}
