import { websiteUrl } from '#api/hosts.ts';

/** The target of a link in an article. */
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

/** Returns the target of a link. Links that begin with a slash are pages of our website. */
export function classifyArticleLink(link: string): ArticleLink {
  const [, name] = INSTAGRAM.exec(link) ?? [];
  if (name !== undefined) return { type: 'instagram', link, name };
  if (link.startsWith('/blog')) return { type: 'blog', link, handle: lastPart(link) };
  if (link.startsWith('/coaches')) return { type: 'coach', link: websiteUrl('/coaches') };
  return { type: 'other', link: link.startsWith('/') ? websiteUrl(link) : link };
}
