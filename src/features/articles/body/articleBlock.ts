/** The role of an element in an article. */
type ArticleBlock =
  | 'hidden'
  | 'picture'
  /** An image that is as wide as the page. */
  | 'leadPicture'
  | 'pictures'
  | 'quote'
  /** A heading above columns. */
  | 'smallHeading'
  | 'figures'
  | 'facts'
  | 'question'
  | 'post'
  /** Only its images are shown. */
  | 'header'
  /** Only its title is shown, because the app renders the articles itself. */
  | 'relatedPosts';

const HEADING = ':is(h1, h2, h3, h4, h5, h6)';
const has = (name: string): string => `[class*="${name}"]`;
const PICTURE = `:is(figure, div)${has('wp-block-image')}`;
const LEAD_TEXT = ':first-child:is(p, h1, h2, h3, h4, h5, h6)';

/**
 * The first selector that matches an element determines its role. Many depend on the neighboring
 * elements.
 */
const rules: readonly (readonly [selector: string, block: ArticleBlock])[] = [
  ['hr', 'hidden'],
  // Hide a text that the image below it also contains. If the text begins with another image, it
  // isn't repeated.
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

/** Returns undefined for an element that is rendered as normal HTML. */
export const articleBlockOf = (element: Element): ArticleBlock | undefined =>
  rules.find(([selector]) => element.matches(selector))?.[1];
