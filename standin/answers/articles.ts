/*
 * Answers requests about favorite articles and reactions to articles. Favorites are a set on the
 * member, while reactions are kept in the world, in one map per article from user id to reaction
 * type. The reaction rows all go through `likesOf`, so whichever is called first creates the map,
 * and the later ones see the same map with its changes.
 */
import { endpoints } from '#api/endpoints.ts';
import { ArticleReaction, ArticleUserReaction } from '#models/catalogue/article.ts';
import { textAt } from '#models/kernel/json.ts';
import { randomFrom } from '../worlds/random.ts';
import type { World } from '../worlds/world.ts';
import { cut, page } from './paging.ts';
import { membersWithIds, userSeenBy } from './people.ts';
import { answer, done, say } from './row.ts';

/** Returns the likes of an article by member. Generates some on the first request. */
function likesOf({ articleLikes, members }: World, blogId: string): Map<string, string> {
  // Returns the stored map and not a copy. The rows that add or remove a reaction rely on this,
  // because they change the result directly.
  const known = articleLikes.get(blogId);
  if (known) return known;
  const random = randomFrom(`article ${blogId}`);
  const fans = random.some([...members.keys()], random.between(0, 12));
  const invented = new Map(fans.map((id) => [id, 'Like']));
  articleLikes.set(blogId, invented);
  return invented;
}

export const articleAnswers = [
  answer(endpoints.articleFavorites, 'get', (call) => {
    const { items, headers } = cut(call, [...call.owner.favoriteArticles]);
    return { body: items.map((blogId) => ({ blogId })), headers };
  }),
  answer(endpoints.articleFavorite, 'post', ({ member, params }) => {
    // Favorites are numbers, but the path holds text. Without the conversion, the set would treat
    // "12" and 12 as different articles. The reaction maps, in contrast, are found by the text.
    const blogId = Number(params['blogId']);
    member.favoriteArticles.add(blogId);
    return { body: { blogId, userId: member.userInfo.id } };
  }),
  answer(endpoints.articleFavorite, 'delete', ({ member, params }) => {
    member.favoriteArticles.delete(Number(params['blogId']));
    return done;
  }),
  answer(endpoints.articleReactionMetrics, 'get', ({ world, member, params }) => {
    // The count covers every entry, whatever its type. `reactionType` stays undefined if the
    // member hasn't reacted.
    const likes = likesOf(world, params['blogId']!);
    const reaction = ArticleReaction.make({
      id: Number(params['blogId']),
      likeCount: likes.size,
      reactionType: likes.get(member.userInfo.id),
    });
    return say(ArticleReaction, reaction);
  }),
  answer(endpoints.articleUserReactions, 'get', (call) => {
    const { world, member, params } = call;
    const reactions = Array.from(likesOf(world, params['blogId']!), ([userId, reactionType]) => {
      // If no member is found for an id, the reaction is still listed, but without a profile.
      const [user] = membersWithIds(world, [userId]);
      const socialProfile = user && userSeenBy(member, user);
      const blogId = Number(params['blogId']);
      return ArticleUserReaction.make({ blogId, userId, reactionType, socialProfile });
    });
    return page(call, ArticleUserReaction, reactions);
  }),
  answer(endpoints.articleUserReactions, 'post', ({ world, member, params, body }) => {
    const type = textAt(body, 'reactionType') ?? 'Like';
    // The map has one entry per member, so a second reaction replaces the first and the count
    // stays the same.
    likesOf(world, params['blogId']!).set(member.userInfo.id, type);
    return done;
  }),
  answer(endpoints.articleUserReactions, 'delete', ({ world, member, params }) => {
    likesOf(world, params['blogId']!).delete(member.userInfo.id);
    return done;
  }),
];
