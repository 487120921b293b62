/*
 * Turns responses about liked and saved articles into partial state changes. Likes are kept in
 * `articleReactions` under the integer id of the article, and the list of members, the metrics and
 * the member's own like all work on that one entry, so each reducer has to preserve what the
 * others stored. Saved articles are a separate list of favorites, in which the id is a string.
 */
import { ArticleReaction, ArticleUserReaction } from '#models/catalogue/article.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { mergeAppendingNew, removeWhere } from '#store/changes/lists.ts';
import { setEntryAsLatest, updateEntry } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { mergePage } from './pages.ts';
import { pathParam, toInteger } from './parts.ts';
import { entriesOf, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on } from './rows.ts';

const NO_CONTENT = 204;

/** Stores the members who like an article. */
const userReactions: ResponseReducer = (state, { request, response }) => {
  const id = toInteger(pathParam(request, 'blogId'));
  // An empty result leaves the state as it is, so a response without a body doesn't erase the
  // known reactions.
  if (response.body === null || id === undefined) return {};
  const article = state.articleReactions?.get(id) ?? ArticleReaction.make({ id });
  const reactions = sparseList(ArticleUserReaction).read(response.body);
  const next = change(article, { userReactions: reactions });
  return { articleReactions: setEntryAsLatest(state.articleReactions, id, next) };
};

/** Adjusts the number of likes until it is reloaded. */
const withLike = (article: ArticleReaction, reactionType: 'Like' | undefined): ArticleReaction =>
  article.reactionType === reactionType
    ? article
    : change(article, {
        reactionType,
        likeCount: Math.max(0, (article.likeCount ?? 0) + (reactionType ? 1 : -1)),
      });

/**
 * Works from the request alone and doesn't wait for new metrics. A missing count is taken as 0 and
 * becomes 1, and a count of 5 becomes 6. Repeating the like changes no numbers, because `withLike`
 * returns an entry that already has this `reactionType` unchanged.
 */
const liked: ResponseReducer = (state, { request }) => {
  const id = toInteger(pathParam(request, 'blogId'));
  if (id === undefined) return {};
  const article = state.articleReactions?.get(id) ?? ArticleReaction.make({ id });
  return {
    articleReactions: setEntryAsLatest(state.articleReactions, id, withLike(article, 'Like')),
  };
};

/**
 * Only the status 204 confirms the removal. The count then falls by one, for example from 3 to 2,
 * but not below 0. If the entry has no `reactionType`, the count stays, yet the member is still
 * taken out of `userReactions`.
 */
const takenBack: ResponseReducer = (state, { request, response }) => {
  const id = toInteger(pathParam(request, 'blogId'));
  const userId = pathParam(request, 'userId');
  if (response.statusCode !== NO_CONTENT || id === undefined) return {};
  return {
    articleReactions: updateEntry(state.articleReactions, id, (article) =>
      change(withLike(article, undefined), {
        userReactions: removeWhere(article.userReactions, (one) => one.userId === userId),
      }),
    ),
  };
};

/** Stores the number of likes, and whether the member likes the article. */
const metrics: ResponseReducer = (state, { response }) => {
  if (response.body === null) return {};
  const received = ArticleReaction.read(response.body);
  // The metrics replace the whole entry, so the list of members has to be carried over. A stored
  // list takes precedence over the received one.
  const userReactions =
    state.articleReactions?.get(received.id)?.userReactions ?? received.userReactions;
  const next = change(received, { userReactions });
  return { articleReactions: setEntryAsLatest(state.articleReactions, received.id, next) };
};

/**
 * Returns a list with one favorite or none, so `flatMap` skips items without a usable id and
 * `saved` can merge the result directly. The id 7 becomes `'7'`, so numbers and strings lead to
 * the same `contentId`.
 */
const asFavorite = (json: unknown): Favorite[] => {
  const id = isJsonObject(json) ? json['blogId'] : undefined;
  const isKnown = typeof id === 'number' || typeof id === 'string';
  return isKnown ? [Favorite.make({ contentId: `${id}`, type: 'article' })] : [];
};

const contentId = (favorite: Favorite): string | undefined => favorite.contentId;

/** Stores a page of the member's saved articles. */
const favorites: ResponseReducer = (state, exchange) => {
  const { response } = exchange;
  if (response.body === null) return {};
  const page = entriesOf(response.body).flatMap(asFavorite);
  return {
    articleFavorites: mergePage(exchange, page, state.articleFavorites, contentId),
    totalArticleFavorites: toInteger(response.headers['pg-total']) ?? 0,
  };
};

const saved: ResponseReducer = ({ articleFavorites }, { response }) => ({
  articleFavorites: mergeAppendingNew(asFavorite(response.body), articleFavorites, contentId),
});

const unsaved: ResponseReducer = (state, { request }) => {
  const id = pathParam(request, 'blogId');
  return { articleFavorites: removeWhere(state.articleFavorites, (one) => one.contentId === id) };
};

/**
 * Three rows share the endpoint `articleUserReactions`, so their methods decide whether the
 * members are loaded, a like is added or a like is taken back.
 */
export const articleReactionRows = [
  on(endpoints.articleUserReactions, userReactions, 'get'),
  on(endpoints.articleUserReactions, liked, 'post'),
  on(endpoints.articleUserReactions, takenBack, 'delete'),
  on(endpoints.articleReactionMetrics, metrics),
  on(endpoints.articleFavorites, favorites),
  on(endpoints.articleFavorite, saved, 'post'),
  on(endpoints.articleFavorite, unsaved, 'delete'),
];
