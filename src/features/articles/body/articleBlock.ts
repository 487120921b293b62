/** What an element of an article is, beyond its HTML. */
type ArticleBlock =
  | 'hidden'
  | 'picture'
  /** From edge to edge. */
  | 'leadPicture'
  | 'pictures'
  | 'quote'
  /** Stands above columns, and is small like they are. */
  | 'smallHeading'
  | 'figures'
  | 'facts'
  | 'question'
  | 'post'
  /** Only its pictures count. */
  | 'header'
  /** Only its title counts: the app draws the articles. */
  | 'relatedPosts';

const HEADING = ':is(h1, h2, h3, h4, h5, h6)';
const has = (name: string): string => `[class*="${name}"]`;
const PICTURE = `:is(figure, div)${has('wp-block-image')}`;
const LEAD_TEXT = ':first-child:is(p, h1, h2, h3, h4, h5, h6)';

/** The first rule that an element matches says what it is. Many look at the elements beside it. */
const rules: readonly (readonly [selector: string, block: ArticleBlock])[] = [
  ['hr', 'hidden'],
  // The words are in the picture, too; what begins with another one has no such words.
  [`${LEAD_TEXT}:not(:has(> img:first-child)):has(+ ${PICTURE})`, 'hidden'],
  [`${HEADING}:has(+ ${has('wp-block-embed')})`, 'hidden'],
  [has('wp-block-buttons'), 'hidden'],
  [`${HEADING}${has('has-text-align-center')} + ${has('wp-block-columns')}`, 'hidden'],
  [`${HEADING}:has(+ [class="wp-block-columns"])`, 'smallHeading'],
  [`${LEAD_TEXT} + ${PICTURE}`, 'leadPicture'],
  [`:not([style*="flex"]) > ${PICTURE}:first-child:has(> ${has('aligncenter')})`, 'leadPicture'],
  [`${has('block-header_article')} > :not(${has('col-media')}, img)`, 'header'],
  ['img', 'picture'],
  [has('block-related-posts'), 'relatedPosts'],
  [`blockquote${has('instagram-media')}`, 'post'],
  ['blockquote', 'quote'],
  [`ul:has(> ${has('wp-block-jetpack-slideshow_slide')})`, 'pictures'],
  ['dl.dl-grid', 'figures'],
  ['dl.dl-inline', 'facts'],
  ['.schema-faq-section', 'question'],
];

/** Nothing for what is drawn as any HTML. */
export const articleBlockOf = (element: Element): ArticleBlock | undefined =>
  rules.find(([selector]) => element.matches(selector))?.[1];
