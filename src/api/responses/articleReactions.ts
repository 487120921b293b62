import { ArticleReaction, ArticleUserReaction } from '#models/catalogue/article.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { mergeAppendingNew, without } from '#store/changes/lists.ts';
import { changeEntry, putLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { mergePage } from './pages.ts';
import { param, toInteger } from './parts.ts';
import { entriesOf, sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on } from './rows.ts';

const NO_CONTENT = 204;

/** Stores the members who like an article. */
const userReactions: AnswerReducer = (state, { request, response }) => {
  const id = toInteger(param(request, 'blogId'));
  if (response.body === null || id === undefined) return {};
  const article = state.articleReactions?.get(id) ?? ArticleReaction.make({ id });
  const reactions = sparseList(ArticleUserReaction).read(response.body);
  const next = change(article, { userReactions: reactions });
  return { articleReactions: putLatest(state.articleReactions, id, next) };
};

/** Adjusts the number of likes until it is reloaded. */
const withLike = (article: ArticleReaction, reactionType: 'Like' | undefined): ArticleReaction =>
  article.reactionType === reactionType
    ? article
    : change(article, {
        reactionType,
        likeCount: Math.max(0, (article.likeCount ?? 0) + (reactionType ? 1 : -1)),
      });

const liked: AnswerReducer = (state, { request }) => {
  const id = toInteger(param(request, 'blogId'));
  if (id === undefined) return {};
  const article = state.articleReactions?.get(id) ?? ArticleReaction.make({ id });
  return { articleReactions: putLatest(state.articleReactions, id, withLike(article, 'Like')) };
};

const takenBack: AnswerReducer = (state, { request, response }) => {
  const id = toInteger(param(request, 'blogId'));
  const userId = param(request, 'userId');
  if (response.statusCode !== NO_CONTENT || id === undefined) return {};
  return {
    articleReactions: changeEntry(state.articleReactions, id, (article) =>
      change(withLike(article, undefined), {
        userReactions: without(article.userReactions, (one) => one.userId === userId),
      }),
    ),
  };
};

/** Stores the number of likes, and whether the member likes the article. */
const metrics: AnswerReducer = (state, { response }) => {
  if (response.body === null) return {};
  const received = ArticleReaction.read(response.body);
  const userReactions =
    state.articleReactions?.get(received.id)?.userReactions ?? received.userReactions;
  const next = change(received, { userReactions });
  return { articleReactions: putLatest(state.articleReactions, received.id, next) };
};

const asFavorite = (json: unknown): Favorite[] => {
  const id = isJsonObject(json) ? json['blogId'] : undefined;
  const isKnown = typeof id === 'number' || typeof id === 'string';
  return isKnown ? [Favorite.make({ contentId: `${id}`, type: 'article' })] : [];
};

const contentId = (favorite: Favorite): string | undefined => favorite.contentId;

/** Stores a page of the member's saved articles. */
const favorites: AnswerReducer = (state, answer) => {
  const { response } = answer;
  if (response.body === null) return {};
  const page = entriesOf(response.body).flatMap(asFavorite);
  return {
    articleFavorites: mergePage(answer, page, state.articleFavorites, contentId),
    totalArticleFavorites: toInteger(response.headers['pg-total']) ?? 0,
  };
};

const saved: AnswerReducer = ({ articleFavorites }, { response }) => ({
  articleFavorites: mergeAppendingNew(asFavorite(response.body), articleFavorites, contentId),
});

const unsaved: AnswerReducer = (state, { request }) => {
  const id = param(request, 'blogId');
  return { articleFavorites: without(state.articleFavorites, (one) => one.contentId === id) };
};

export const articleReactionRows = [
  on(endpoints.articleUserReactions, userReactions, 'get'),
  on(endpoints.articleUserReactions, liked, 'post'),
  on(endpoints.articleUserReactions, takenBack, 'delete'),
  on(endpoints.articleReactionMetrics, metrics),
  on(endpoints.articleFavorites, favorites),
  on(endpoints.articleFavorite, saved, 'post'),
  on(endpoints.articleFavorite, unsaved, 'delete'),
];
