/*
 * Imitates the article shop: it answers GraphQL queries about articles and draws their pictures.
 * The query isn't really parsed. Regular expressions pick out the known fields with their
 * arguments, each one becomes a question, and the answers are returned under the aliases. Lists go
 * through the search filter and are cut into pages, while a single article is found by its id.
 */
import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import { Article } from '#models/catalogue/article.ts';
import type { Json } from '#models/kernel/json.ts';
import { textAt } from '#models/kernel/json.ts';
import { composeArticles } from '../data/catalogue/articles.ts';
import { drawPicture } from '../drawing/drawPicture.ts';
import type { MockRequest } from './handler.ts';
import { handler, pathOf } from './handler.ts';

const picture: Endpoint = { service: 'shopify', path: '/pictures/{id}', noAuth: true };

/** A field in a GraphQL query: `alias: name(argument: value) { … }`. */
interface Question {
  readonly alias: string;
  readonly name: string;
  readonly values: ReadonlyMap<string, string>;
}

/**
 * Accepts escaped characters, so that \" doesn't end the string.
 */
const STRING = String.raw`"(?:[^"\\]|\\.)*"`;
/**
 * Matches a field only if it has arguments in parentheses. Parentheses within a quoted argument,
 * as in a search text, don't end the list.
 */
const QUESTION = new RegExp(
  String.raw`(?:(\w+)\s*:\s*)?\b(articles|article|search)\s*\(((?:[^()"]|${STRING})*)\)`,
  'g',
);
const ARGUMENT = new RegExp(String.raw`(\w+)\s*:\s*(${STRING}|\w+)`, 'g');

/**
 * Without an alias, the answer goes under the field's name. Quoted values are unescaped by
 * JSON.parse; numbers and other bare words stay text.
 */
const questionsOf = (document: string): readonly Question[] =>
  Array.from(document.matchAll(QUESTION), ([, alias, name = '', given = '']) => ({
    alias: alias ?? name,
    name,
    values: new Map(
      Array.from(given.matchAll(ARGUMENT), ([, key = '', value = '']) => [
        key,
        value.startsWith('"') ? (JSON.parse(value) as string) : value,
      ]),
    ),
  }));

/**
 * Returns a filter for the search syntax of the shop: included and excluded tags, or handles. Other
 * queries search the titles.
 */
function searchFor(query: string): (article: Article) => boolean {
  const excluded = Array.from(query.matchAll(/NOT tag:'([^']*)'/g), ([, tag]) => tag);
  // The lookbehind keeps excluded tags out: "tag:'a' AND NOT tag:'b'" includes a and excludes b.
  const included = Array.from(query.matchAll(/(?<!NOT )tag:'([^']*)'/g), ([, tag]) => tag);
  const handles = Array.from(query.matchAll(/handle:(\S+)/g), ([, handle]) => handle);
  const isListing = query.startsWith('blog:');
  // An empty query becomes one empty word, which is part of every title, so all articles match.
  const words = isListing || handles.length > 0 ? [] : query.toLowerCase().split(/\s+/);
  // One included tag is enough, but one excluded tag rules an article out. All the kinds of
  // conditions must hold together.
  return ({ tags = [], slug, title }) =>
    (included.length === 0 || included.some((tag) => tags.includes(tag!))) &&
    !excluded.some((tag) => tags.includes(tag!)) &&
    (handles.length === 0 || handles.includes(slug)) &&
    words.every((word) => title.toLowerCase().includes(word));
}

const summaryOf = (article: Article): Json => Article.write({ ...article, content: undefined });

/** Returns a page of articles. The cursor of an article is its position in the results. */
function find(articles: readonly Article[], { values }: Question): Json {
  const found = articles.filter(searchFor(values.get('query') ?? ''));
  // A page starts behind the cursor: after "9" with first 20 gives positions 10 to 29. Number is
  // needed because the arguments are text.
  const start = values.has('after') ? Number(values.get('after')) + 1 : 0;
  const end = start + Number(values.get('first') ?? 50);
  const edges = found.slice(start, end).map((article, index) => ({
    node: summaryOf(article),
    cursor: String(start + index),
  }));
  // An empty page has no last edge, so its endCursor is null.
  return {
    edges,
    totalCount: found.length,
    pageInfo: { endCursor: edges.at(-1)?.cursor ?? null, hasNextPage: end < found.length },
  };
}

function answerQuestions({ origin, body }: MockRequest) {
  const articles = composeArticles(`${origin}/cloud${pathOf(picture).replace('/{id}', '')}`);
  const document = textAt(body, 'query') ?? '';
  const answers = questionsOf(document).map((question): [string, Json] => {
    const { alias, name, values } = question;
    if (name !== 'article') return [alias, find(articles, question)];
    const article = articles.find(({ id }) => id === values.get('id'));
    if (!article) return [alias, null];
    // The text is looked for in the whole query, so one mention gives the content to each single
    // article asked for. Lists leave it out regardless.
    const isWhole = document.includes('contentHtml');
    return [alias, isWhole ? Article.write(article) : summaryOf(article)];
  });
  if (answers.length === 0)
    return {
      body: { errors: [{ message: 'The query contains neither article, articles nor search' }] },
    };
  return { body: { data: Object.fromEntries(answers) } };
}

export const shopHandlers = [
  { ...handler(endpoints.shopifyGraphQL, 'post', answerQuestions), open: true },
  handler(picture, 'get', ({ params }) => ({
    file: {
      type: 'image/svg+xml',
      content: drawPicture(params['id']!, { width: 960, height: 540 }),
    },
  })),
];
