/*
 * Lists, adds and removes a member's favorites, which are identified by their contentId.
 */
import { endpoints } from '#api/endpoints.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import { answer, done, say, sayAll } from './row.ts';

export const favoriteAnswers = [
  answer(endpoints.favorites, 'get', ({ owner }) => sayAll(Favorite, owner.favorites)),
  answer(endpoints.favorites, 'post', ({ member, body }) => {
    const favorite = Favorite.read(body);
    // Dropping an older entry for the same content keeps contentId unique, so favoring something
    // twice replaces it and moves it to the end.
    const others = member.favorites.filter(({ contentId }) => contentId !== favorite.contentId);
    member.favorites = [...others, favorite];
    return say(Favorite, favorite);
  }),
  answer(endpoints.favorite, 'delete', ({ member, params }) => {
    member.favorites = member.favorites.filter(
      ({ contentId }) => contentId !== params['favoriteId'],
    );
    return done;
  }),
];
