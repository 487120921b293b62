import createPurifier from 'dompurify';
import { frameHosts } from './frameHosts.ts';
import { videoEmbedUrl } from './videoEmbedUrl.ts';

const purifier = createPurifier(window);

const blocks =
  'article aside blockquote caption dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr li main ol p pre section table tbody td tfoot th thead tr ul';
const inline =
  'a abbr b br cite code del em i iframe img ins kbd mark q s small span strong sub sup time u wbr';
const shown = 'alt colspan height href lang rowspan src start title width';
/** Attributes that only help to recognize an element. `HtmlText` doesn't render them. */
const hints = 'class style';

const rules = {
  ALLOWED_TAGS: `${blocks} ${inline}`.split(' '),
  ALLOWED_ATTR: `${shown} ${hints}`.split(' '),
  // Also applied to attributes such as `width`, so it accepts numbers. Links within the text are
  // removed, because the elements lose their ids.
  ALLOWED_URI_REGEXP: /^(?:(?:https?|mailto|tel|sms):|[^a-z#]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
  RETURN_DOM: true as const,
  FORCE_BODY: true, // otherwise, the first element is lost in the DOM of the unit tests
};

const isAllowed = (url: string): boolean =>
  URL.canParse(url) && new URL(url).protocol === 'https:' && frameHosts.includes(new URL(url).host);

function replaceWithLink(frame: HTMLIFrameElement): void {
  const url = frame.getAttribute('src');
  if (!url) return frame.remove();
  const link = frame.ownerDocument.createElement('a');
  link.setAttribute('href', url);
  link.textContent = frame.title || url;
  frame.replaceWith(link);
}

/**
 * Matches elements that are nested deeper than any text needs. Only their text is kept, because
 * they would be indented out of view.
 */
const deepest = `:scope${' > *'.repeat(32)}`;

/**
 * Parses HTML from outside the app. Removes everything that could run, load a style, request input
 * or imitate the app, but keeps the text. The result isn't part of a page, so it loads nothing.
 */
export function sanitizeHtml(html: string): Element {
  const content = purifier.sanitize(html, rules)!;
  for (const element of content.querySelectorAll(deepest)) element.replaceWith(element.textContent);
  for (const frame of content.querySelectorAll('iframe')) {
    const embedUrl = videoEmbedUrl(frame.src);
    if (embedUrl) frame.src = embedUrl;
    else if (!isAllowed(frame.src)) replaceWithLink(frame);
  }
  return content;
}
