/*
 * Lists, adds and removes the favorites of a member, each identified by the id of its content.
 */
import { endpoints } from '#api/endpoints.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import { handler, jsonListResponse, jsonResponse, noContent } from './handler.ts';

export const favoriteHandlers = [
  handler(endpoints.favorites, 'get', ({ owner }) => jsonListResponse(Favorite, owner.favorites)),
  handler(endpoints.favorites, 'post', ({ member, body }) => {
    const favorite = Favorite.read(body);
    // Removing an earlier favorite with the same content prevents duplicates and moves a repeated
    // one to the end.
    const others = member.favorites.filter(({ contentId }) => contentId !== favorite.contentId);
    member.favorites = [...others, favorite];
    return jsonResponse(Favorite, favorite);
  }),
  handler(endpoints.favorite, 'delete', ({ member, params }) => {
    // An id without a favorite changes nothing and still gives a 204.
    member.favorites = member.favorites.filter(
      ({ contentId }) => contentId !== params['favoriteId'],
    );
    return noContent;
  }),
];
