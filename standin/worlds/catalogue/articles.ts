/*
 * Composes a shop's articles from handwritten rows and rows generated out of subjects and angles.
 * A row holds little more than title, categories and author; `composeArticles` derives the handle,
 * addresses, date and HTML from it. The title goes into the handle and the draw for the date, so a
 * new wording also changes the article's address. The place of a row matters too: it decides the
 * id where no number is given, and which article is linked next.
 */
import { Article, ArticleAuthor, ArticleImage } from '#models/catalogue/article.ts';
import { momentAt } from '../days.ts';
import { slug } from '../names.ts';
import { randomFrom } from '../random.ts';

const ARTICLE_ID = 'gid://shopify/Article/';

/**
 * Categories are written bare here and get their "category:" prefix when the article is made. The
 * number at the end is optional, and a row without it gets an id from its position.
 */
type Row = [title: string, categories: readonly string[], author: string, blogId?: number];

// The app links to those with a number.
const written: readonly Row[] = [
  [
    'How Your Training Goals Shape Your Week',
    ['fitness', 'science'],
    'Mara Velden',
    610_244_296_986,
  ],
  ['What the Numbers Behind Your Goal Mean', ['science'], 'Ravi Thamby', 610_245_345_562],
  ['Your Weekly Target, Explained', ['science'], 'Ravi Thamby', 610_245_312_794],
  ['Why You Cannot Compare Two Goals', ['science'], 'Ravi Thamby', 610_245_378_330],
  [
    'Chains, Eccentric, and When to Use Which',
    ['fitness', 'product'],
    'Piet Harlow',
    610_231_681_306,
  ],
  ['Where Your Strength Score Comes From', ['science', 'product'], 'Ravi Thamby', 610_250_359_066],
  [
    'Seven Breakfasts for People Who Train Before Breakfast',
    ['nutrition', 'recipe'],
    'Ada Fenwick',
  ],
  [
    '“I Was Fifty-Nine and Could Not Get Off the Floor Without the Sofa”: A Strength Story in Five Deadlifts',
    ['strength_stories', 'community'],
    'Cassia Boone',
  ],
  ['Sleep Is a Training Session', ['recovery', 'wellness'], 'Tove Lindgaard'],
  ['Golf Starts in the Hips', ['sports'], 'Jonah Whitrow'],
  ['Meet the Coaches of Spring', ['coaches'], 'Wexal'],
  ['A Small Room Is a Big Enough Gym', ['lifestyle', 'product'], 'Wexal'],
];

const subjects = [
  'Squats',
  'Deadlifts',
  'Pull Ups',
  'Planks',
  'Rest Days',
  'Protein',
  'Stretching',
  'Walking',
  'Warm Ups',
];
const angles: readonly [title: (subject: string) => string, category: string][] = [
  [(subject) => `${subject}: Five Things Beginners Get Wrong`, 'fitness'],
  [(subject) => `The Science of ${subject}`, 'science'],
  [(subject) => `${subject} After Forty`, 'wellness'],
  [(subject) => `A Month of ${subject}`, 'wexal_transformations'],
  [(subject) => `Our Coaches on ${subject}`, 'coaches'],
];
/**
 * Takes all angles of one subject before the next subject: nine subjects by five angles give 45
 * rows, the first five about squats. A subject added anywhere but at the end shifts the ids of the
 * rows after it.
 */
const more: readonly Row[] = subjects.flatMap((subject) =>
  angles.map(([title, category]): Row => [title(subject), [category], 'Wexal']),
);

/**
 * Goes unescaped into paragraph elements, so it may hold inline tags, but a block element would
 * end the paragraph early.
 */
const paragraph =
  'The body keeps no calendar. It knows what it did yesterday, how it slept, and what it ate, and it answers with whatever is left. <strong>That is good news:</strong> a bad month does not cost you a good year, and a good week is always seven days away.';

/** A text with every kind of block that our editors use. */
const contentOf = (title: string, pictureUrl: string, nextSlug: string): string =>
  `<p>${paragraph}</p>
<figure class="wp-block-image"><img src="${pictureUrl}" alt=""><figcaption class="wp-element-caption">It looks easier than it is.</figcaption></figure>
<h2>Start Where You Are</h2>
<p>${paragraph} Ask <a href="https://wexal.test/coaches">your coach</a> if in doubt.</p>
<ul><li>Lift something heavy twice a week</li><li>Walk every day</li><li>Go to bed before you are tired</li></ul>
<figure class="wp-block-pullquote"><blockquote><p>“Nobody ever regretted the second set.”</p><cite>Piet Harlow</cite></blockquote></figure>
<h3>A Plan for Next Week</h3>
<ol><li>Monday: legs &amp; core</li><li>Wednesday: push</li><li>Friday: pull</li></ol>
<table><tbody><tr><th>Day</th><th>Minutes</th></tr><tr><td>Monday</td><td>30</td></tr><tr><td>Friday</td><td>20</td></tr></tbody></table>
<div class="schema-faq-section"><strong>Is “${title}” for beginners?</strong><p>Yes. It was written by one.</p></div>
<div class="block-related-posts"><div><div class="block-header"><h3 class="block-header_title">Read Next</h3></div><ul><li><a href="/blog/${nextSlug}">Read next</a></li></ul></div></div>`;

/** Newest first, as the shop lists them. `pictures` is the address under which the shop's pictures stand. */
export function composeArticles(pictures: string): readonly Article[] {
  // The handwritten rows take positions 0 to 11 and the generated ones 12 to 56, so one more
  // handwritten row moves the id of each generated article up by one.
  const rows = [...written, ...more];
  // Sorting comes last because `at` must be the place in `rows`, not the place by date. The next
  // link follows that order as well, and the remainder leads from the last row, 56, back to row 0.
  return rows
    .map(([title, categories, author, blogId = 0], at) => {
      // The handle of the next article is cut to the same 80 characters further down. If the two
      // lengths differed, links to articles with long titles would miss them.
      const handle = slug(title).slice(0, 80);
      // The addition binds tighter than `||`, so only rows without a number get a position added:
      // the article about sleep, at 8, ends in 610300000008, while a given number stays as it is.
      const id = ARTICLE_ID + (blogId || 610_300_000_000 + at);
      const url = `${pictures}/${handle}`;
      return Article.make({
        id,
        title,
        date: momentAt(-randomFrom(title).between(0, 700), 8),
        excerpt: `${title}, in four minutes.`,
        author: ArticleAuthor.make({ name: author }),
        image: ArticleImage.make({ id: `picture-${handle}`, url }),
        tags: categories.map((category) => `category:${category}`),
        metafields: [null],
        slug: handle,
        link: `https://wexal.test/blog/${handle}`,
        content: contentOf(title, url, slug(rows[(at + 1) % rows.length]![0]).slice(0, 80)),
      });
    })
    .toSorted((one, other) => other.date! - one.date!);
}
