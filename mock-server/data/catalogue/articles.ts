/*
 * Composes the articles of the mock shop's blog. The drafts are the hand-written rows followed by
 * one article per angle for each subject, and each draft pairs a row with the function that writes
 * its HTML. `composeArticles` turns the drafts into `Article` records, using a draft's position
 * for its fallback id and for the articles it recommends. Sorting by date therefore comes last,
 * after those positions have been used.
 */
import { Article, ArticleAuthor, ArticleImage } from '#models/catalogue/article.ts';
import { momentAt } from '../days.ts';
import { slug } from '../names.ts';
import { randomFrom } from '../random.ts';
import { readNext } from './articleBlocks.ts';
import type { Subject } from './articleSubjects.ts';
import { subjects } from './articleSubjects.ts';
import type { Write } from './articleTexts.ts';
import {
  coachesOn,
  laterInLife,
  mistakesWith,
  monthOf,
  ownTexts,
  scienceOf,
} from './articleTexts.ts';

const ARTICLE_ID = 'gid://shopify/Article/';

/**
 * The title also selects the text in `ownTexts`, and the first category becomes part of the
 * picture names. Only rows that need a fixed article number give a `blogId`.
 */
type Row = [title: string, categories: readonly string[], author: string, blogId?: number];

// The app links to the articles with a number.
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
  ['Everything We Know About Getting Stronger, in One Sitting', ['science', 'fitness'], 'Wexal'],
  ['Guest Post: One Weird Trick', ['community'], 'a reader'],
];

/**
 * Each subject passes through all angles in this order, so adding or moving an angle shifts the
 * positions of the generated drafts, and with them their ids and recommendations.
 */
const angles: readonly [
  title: (subject: string) => string,
  category: string,
  write: (subject: Subject) => Write,
][] = [
  [(subject) => `${subject}: Five Things Beginners Get Wrong`, 'fitness', mistakesWith],
  [(subject) => `The Science of ${subject}`, 'science', scienceOf],
  [(subject) => `${subject} After Forty`, 'wellness', laterInLife],
  [(subject) => `A Month of ${subject}`, 'wexal_transformations', monthOf],
  [(subject) => `Our Coaches on ${subject}`, 'coaches', coachesOn],
];

/** An article before its HTML is generated. */
interface Draft {
  readonly row: Row;
  /**
   * Receives a function that returns the URL of the nth picture, so a text can number its pictures
   * without knowing the handle or the base URL.
   */
  readonly write: Write;
}
/**
 * Every title in `written` needs an entry in `ownTexts` under exactly the same string. The `!`
 * hides a missing one from the compiler, and composing the articles would then throw when it calls
 * `write`.
 */
const drafts: readonly Draft[] = [
  ...written.map((row) => ({ row, write: ownTexts[row[0]]! })),
  ...subjects.flatMap((subject) =>
    angles.map(([title, category, write]): Draft => ({
      row: [title(subject.name), [category], 'Wexal'],
      write: write(subject),
    })),
  ),
];

/**
 * Picture names, links and recommendations all use this handle, so they must get it from here.
 * Titles whose slugs agree in the first 80 characters would share one.
 */
const handleOf = ({ row: [title] }: Draft): string => slug(title).slice(0, 80);

/** Returns the first sentence of the text, for the card of the article. */
const excerptOf = (content: string): string =>
  /<p>([^<]{30,}?[.?!])(?= |<)/.exec(content)?.[1] ?? 'A few minutes well spent.';

/**
 * Returns all articles, newest first, like the shop. `pictures` is the base URL of their images.
 */
export function composeArticles(pictures: string): readonly Article[] {
  return drafts
    .map((draft, index) => {
      const [title, categories, author, blogId = 0] = draft.row;
      const handle = handleOf(draft);
      // Without a `blogId`, the number comes from the position: the breakfast article at index 6
      // gets 610300000006. Inserting a draft earlier in the list changes the ids of the unnumbered
      // ones after it.
      const id = ARTICLE_ID + (blogId || 610_300_000_000 + index);
      // Number 0 is the picture of the article itself.
      const pictureAt = (nth: number) =>
        `${pictures}/article-${categories[0]}-${handle}-${nth}.png`;
      // The remainder wraps around at the end of the list: the last draft recommends those at 0, 4
      // and 10. The steps stay distinct, and never lead back to the article itself, as long as
      // there are more than 11 drafts.
      const next = [1, 5, 11].map((step) => handleOf(drafts[(index + step) % drafts.length]!));
      const text = draft.write(pictureAt);
      return Article.make({
        id,
        title,
        date: momentAt(-randomFrom(title).between(0, 700), 8),
        excerpt: excerptOf(text),
        author: ArticleAuthor.make({ name: author }),
        image: ArticleImage.make({ id: `picture-${handle}`, url: pictureAt(0) }),
        tags: categories.map((category) => `category:${category}`),
        metafields: [null],
        slug: handle,
        link: `https://wexal.test/blog/${handle}`,
        content: `${text}\n${readNext(next)}`,
      });
    })
    .toSorted((one, other) => other.date! - one.date!);
}
