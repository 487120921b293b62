/** Functions for the HTML of articles, in the format of the editor. */
export const p = (text: string): string => `<p>${text}</p>`;
export const h2 = (text: string): string => `<h2 class="wp-block-heading">${text}</h2>`;
export const h3 = (text: string): string => `<h3 class="wp-block-heading">${text}</h3>`;
export const h4 = (text: string): string => `<h4 class="wp-block-heading">${text}</h4>`;
export const line = '<hr class="wp-block-separator">';

/**
 * Wraps each text in the same tag. Joining with an empty string matters, since an array put into a
 * template would show commas between the items. An empty list gives an empty string.
 */
const each = (tag: string, texts: readonly string[]): string =>
  texts.map((text) => `<${tag}>${text}</${tag}>`).join('');
/**
 * Items are separate arguments, so callers spread their arrays. They may contain markup: scienceOf
 * passes bold names within them.
 */
export const bullets = (...items: readonly string[]): string => `<ul>${each('li', items)}</ul>`;
export const steps = (...items: readonly string[]): string => `<ol>${each('li', items)}</ol>`;

export const link = (text: string, url: string): string => `<a href="${url}">${text}</a>`;

/**
 * A missing or empty caption leaves out the caption element. The alignment comes third, so a
 * caller that sets it must pass something for the caption, too.
 */
export const picture = (url: string, caption?: string, alignment = 'alignnone'): string => {
  const below = caption ? `<figcaption class="wp-element-caption">${caption}</figcaption>` : '';
  return `<figure class="wp-block-image"><img class="${alignment}" src="${url}" alt="">${below}</figure>`;
};

/** A full-width image with a short text above it. */
export const leadPicture = (url: string, words: string): string => p(words) + picture(url);

/**
 * Unlike bullets, this takes one array, not separate arguments.
 */
export const slides = (urls: readonly string[]): string =>
  `<ul class="wp-block-jetpack-slideshow">${urls
    .map(
      (url) =>
        `<li class="wp-block-jetpack-slideshow_slide"><figure><img src="${url}" alt=""></figure></li>`,
    )
    .join('')}</ul>`;

export const beside = (url: string, title: string, text: string): string =>
  `<div class="wp-block-media-text"><img src="${url}" alt="">${h3(title)}${p(text)}</div>`;

/**
 * Adds the curly quotation marks itself, so the text must come without them.
 */
export const pullQuote = (text: string, who: string): string =>
  `<figure class="wp-block-pullquote"><blockquote><p>“${text}”</p><cite>${who}</cite></blockquote></figure>`;

/**
 * Each inner array is a row. There is no header row of its own; callers make the first row bold
 * instead. Rows are not checked for equal length.
 */
export const table = (rows: readonly (readonly string[])[]): string =>
  `<table class="wp-block-table"><tbody>${rows.map((cells) => `<tr>${each('td', cells)}</tr>`).join('')}</tbody></table>`;

type Pairs = readonly (readonly [term: string, meaning: string])[];
/**
 * Shared by figures and facts, whose markup differs only in the class of the list. Each pair gives
 * a term followed by its meaning, in the order of the arguments.
 */
const pairs = (kind: string, all: Pairs): string =>
  `<dl class="${kind}">${all.map(([term, meaning]) => `<dt>${term}</dt><dd>${meaning}</dd>`).join('')}</dl>`;
export const figures = (...all: Pairs): string => pairs('dl-grid', all);
export const facts = (...all: Pairs): string => pairs('dl-inline', all);

/**
 * Takes the pair as one argument, so the answer of a Subject is passed whole, whereas its quote is
 * spread into pullQuote.
 */
export const question = ([asked, answer]: readonly [string, string]): string =>
  `<div class="schema-faq-section"><strong>${asked}</strong>${p(answer)}</div>`;

/** An embedded YouTube video. Its id must have eleven characters. */
export const video = (id: string): string =>
  `<figure class="wp-block-embed"><div class="wp-block-embed__wrapper"><iframe src="https://www.youtube.com/embed/${id}" title="Video" allowfullscreen></iframe></div></figure>`;

/**
 * The name is used three times: in the permalink, in the address of the link and in the visible
 * text. It must therefore be a plain account name without spaces or an at sign.
 */
export const post = (name: string, words: string): string =>
  `<blockquote class="instagram-media" data-instgrm-permalink="https://www.instagram.com/${name}/"><p>${words}</p><a href="https://www.instagram.com/${name}/">A post by ${name}</a></blockquote>`;

/** Links to other articles. The app replaces them with its own cards. */
export const readNext = (handles: readonly string[]): string =>
  `<div class="block-related-posts"><div class="container"><div class="block-header"><h3 class="block-header_title">Read Next</h3></div><div class="row">${handles
    .map(
      (handle) =>
        `<div class="col"><div class="card"><a href="/blog/${handle}">Read</a></div></div>`,
    )
    .join('')}</div></div></div>`;

/** Links to other articles, side by side within the text. */
export const columns = (title: string, handles: readonly string[]): string =>
  `${h4(title)}<div class="wp-block-columns">${handles
    .map(
      (handle) =>
        `<div class="wp-block-column"><div><div><a href="/blog/${handle}">Read</a></div></div></div>`,
    )
    .join('')}</div>`;

/**
 * Reuses link for the anchor and only adds the two wrappers around it.
 */
export const button = (text: string, url: string): string =>
  `<div class="wp-block-buttons"><div class="wp-block-button">${link(text, url)}</div></div>`;
