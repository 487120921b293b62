/*
 * Serves a member's favorite articles and the reactions to articles from state in the mock
 * database. Favorites are a set of numeric ids on the member. Reactions are one map per article,
 * from member id to reaction type, which likesOf creates on first access and the handlers then
 * read or change in place. The count, the list of users and later writes therefore all work on the
 * same map.
 */
import { endpoints } from '#api/endpoints.ts';
import { ArticleReaction, ArticleUserReaction } from '#models/catalogue/article.ts';
import { textAt } from '#models/kernel/json.ts';
import type { MockDatabase } from '../data/database.ts';
import { randomFrom } from '../data/random.ts';
import { handler, jsonResponse, noContent } from './handler.ts';
import { page, paginate } from './paging.ts';
import { membersWithIds, userSeenBy } from './people.ts';

/** Returns the likes of an article by member. Generates some on the first request. */
function likesOf({ articleLikes, members }: MockDatabase, blogId: string): Map<string, string> {
  // The stored map itself is returned, not a copy. The handlers for posting and deleting a
  // reaction rely on this: their changes show up in later responses.
  const known = articleLikes.get(blogId);
  if (known) return known;
  const random = randomFrom(`article ${blogId}`);
  const fans = random.some([...members.keys()], random.between(0, 12));
  const invented = new Map(fans.map((id) => [id, 'Like']));
  articleLikes.set(blogId, invented);
  return invented;
}

export const articleHandlers = [
  handler(endpoints.articleFavorites, 'get', (request) => {
    const { items, headers } = paginate(request, [...request.owner.favoriteArticles]);
    return { body: items.map((blogId) => ({ blogId })), headers };
  }),
  handler(endpoints.articleFavorite, 'post', ({ member, params }) => {
    const blogId = Number(params['blogId']);
    // Favorites hold numbers, while likesOf uses the id as text. Deleting has to convert the id in
    // the same way, or the set wouldn't find the entry.
    member.favoriteArticles.add(blogId);
    return { body: { blogId, userId: member.userInfo.id } };
  }),
  handler(endpoints.articleFavorite, 'delete', ({ member, params }) => {
    member.favoriteArticles.delete(Number(params['blogId']));
    return noContent;
  }),
  handler(endpoints.articleReactionMetrics, 'get', ({ db, member, params }) => {
    const likes = likesOf(db, params['blogId']!);
    // The count covers reactions of every type. The type is undefined if the member hasn't
    // reacted.
    const reaction = ArticleReaction.make({
      id: Number(params['blogId']),
      likeCount: likes.size,
      reactionType: likes.get(member.userInfo.id),
    });
    return jsonResponse(ArticleReaction, reaction);
  }),
  handler(endpoints.articleUserReactions, 'get', (request) => {
    const { db, member, params } = request;
    // A map yields its pairs in the order of insertion, so a member's first reaction is added at
    // the end of the list.
    const reactions = Array.from(likesOf(db, params['blogId']!), ([userId, reactionType]) => {
      const [user] = membersWithIds(db, [userId]);
      // If no member is found for the id, the reaction is still listed, but without a profile.
      const socialProfile = user && userSeenBy(member, user);
      const blogId = Number(params['blogId']);
      return ArticleUserReaction.make({ blogId, userId, reactionType, socialProfile });
    });
    return page(request, ArticleUserReaction, reactions);
  }),
  handler(endpoints.articleUserReactions, 'post', ({ db, member, params, body }) => {
    const type = textAt(body, 'reactionType') ?? 'Like';
    // Setting the key again replaces the earlier type, so a member is counted once per article.
    likesOf(db, params['blogId']!).set(member.userInfo.id, type);
    return noContent;
  }),
  handler(endpoints.articleUserReactions, 'delete', ({ db, member, params }) => {
    likesOf(db, params['blogId']!).delete(member.userInfo.id);
    return noContent;
  }),
];
