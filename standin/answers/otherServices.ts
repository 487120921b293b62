/*
 * Plays the part of the services outside the app: Facebook, Friendbuy, Strava and Apple Music. The
 * sign-in pages redirect straight back with a token or a code. Endpoints wrapped by "outside" skip
 * the member sign-in and check for a service token instead, which the app gets from the Facebook
 * redirect or the Friendbuy token request. The Strava connection and the music token are kept on
 * the member, so those endpoints use the ordinary sign-in.
 */
import { endpoints } from '#api/endpoints.ts';
import { FriendbuyFriend, FriendbuyRewardsResponse } from '#models/account/referrals.ts';
import { Strava } from '#models/account/settings.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import { textAt } from '#models/kernel/json.ts';
import {
  FacebookFriendsResponse,
  FacebookPermission,
  FacebookPermissionsResponse,
  FacebookUser,
} from '#models/social/facebook.ts';
import type { World } from '../worlds/world.ts';
import type { Answer, AnswerRow, Call } from './row.ts';
import { answer, done, notFound, pathOf, refused, say } from './row.ts';

// Endpoints of other services, which have their own tokens and don't know our members.
const outside = (
  endpoint: Endpoint,
  method: 'get' | 'post',
  reply: (call: Call) => Answer,
): AnswerRow => ({
  ...answer(endpoint, method, (call) =>
    isAllowed(call) ? reply(call) : refused('Invalid token', 401),
  ),
  open: true,
});
const SERVICE_TOKEN = 'token-of-another-service';
/**
 * Two forms count: a non-empty access_token in the query, whatever its value, or a bearer header
 * with exactly the token above.
 */
const isAllowed = ({ query, headers }: Call): boolean =>
  Boolean(query.get('access_token')) || headers.get('Authorization') === `Bearer ${SERVICE_TOKEN}`;

/** The last friend has no email address. */
const friendsBroughtBy = (email: string | null): readonly (string | undefined)[] =>
  email === 'active-member@wexal.test'
    ? ['casey@example.test', 'robin@example.test', undefined]
    : [];

/**
 * Members without a Facebook id yield an empty array, which flatMap removes, so the result has no
 * gaps.
 */
const facebookIds = ({ members }: World): readonly string[] =>
  [...members.values()].flatMap(({ social }) => social.facebookId ?? []);

/** Returns a page with two friends, so that tests cover several pages. */
function listFriends({ world, origin, params, query }: Call): Answer {
  const others = facebookIds(world).filter((id) => id !== params['id']);
  // The cursor is an index into the list of other members. With five of them, the pages start at
  // 0, 2 and 4; the last has one friend and no next link, because its end, 6, isn't below 5.
  const start = Number(query.get('after') ?? 0);
  const end = start + 2;
  const next = new URL(
    `/cloud${pathOf(endpoints.facebookFriends)}`.replace('{id}', params['id']!),
    origin,
  );
  // Copies the whole query, so that an access_token in it is still there when the app follows the
  // link. The new cursor must come after the copy to replace the old one.
  next.search = new URLSearchParams({
    ...Object.fromEntries(query),
    after: String(end),
  }).toString();
  const data = others.slice(start, end).map((id) => FacebookUser.make({ id }));
  const body = FacebookFriendsResponse.write(FacebookFriendsResponse.make({ data }));
  // Spreading false adds nothing, so the last page has no "next" key at all.
  const paging = {
    cursors: { after: String(end) },
    ...(end < others.length && { next: next.href }),
  };
  return { body: { ...body, paging } };
}

/** Replaces the sign-in page of another service: redirects back to the app immediately. */
function sendBack(
  query: URLSearchParams,
  addAnswer: (address: URL, state: string) => void,
): Answer {
  const address = query.get('redirect_uri') ?? '';
  // The URL constructor throws on an address it can't parse, so this check comes first. A relative
  // path fails it too, since no base is given.
  if (!URL.canParse(address)) return refused('redirect_uri is not a valid URL');
  const redirect = new URL(address);
  // The callback changes this URL object in place, so it has to run before href is read.
  addAnswer(redirect, query.get('state') ?? '');
  return { status: 302, headers: { Location: redirect.href } };
}

const facebookSignIn: AnswerRow = {
  path: '/outside/facebook',
  method: 'get',
  open: true,
  answer: ({ query }) =>
    sendBack(query, (address, state) => {
      // The token travels in the fragment, which browsers don't send to a server, so the app has
      // to read it on the page itself. The state is returned unchanged, which lets the app match
      // the reply to its request.
      address.hash = String(new URLSearchParams({ access_token: SERVICE_TOKEN, state }));
    }),
};

const authorizeStrava: Endpoint = { service: 'strava', path: '/authorize', noAuth: true };

export const otherServiceAnswers = [
  outside(endpoints.facebookProfile, 'get', ({ world }) => ({
    body: { id: facebookIds(world)[0] ?? '10000000000000001' },
  })),
  outside(endpoints.facebookFriends, 'get', listFriends),
  outside(endpoints.facebookPermissions, 'get', () => {
    const data = [FacebookPermission.make({ permission: 'user_friends', status: 'granted' })];
    return say(FacebookPermissionsResponse, FacebookPermissionsResponse.make({ data }));
  }),

  answer(endpoints.friendbuyToken, 'get', () => ({ body: { token: SERVICE_TOKEN } })),
  outside(endpoints.friendbuyReferral, 'post', ({ origin, body }) => ({
    body: { link: `${origin}/refer/${encodeURIComponent(textAt(body, 'email') ?? '')}` },
  })),
  outside(endpoints.friendbuyRewards, 'get', ({ query }) => {
    const results = friendsBroughtBy(query.get('advocateEmail')).map((friendEmail) =>
      FriendbuyFriend.make({ friendEmail }),
    );
    return say(
      FriendbuyRewardsResponse,
      FriendbuyRewardsResponse.make({ totalResults: results.length, results }),
    );
  }),

  answer(authorizeStrava, 'get', ({ query }) =>
    sendBack(query, (address, state) => {
      // Here the code goes into the query, and assigning it replaces any query that the redirect
      // address already had.
      address.search = String(new URLSearchParams({ code: 'agreed', state }));
    }),
  ),
  facebookSignIn,
  answer(endpoints.wexalStravaAuth, 'get', ({ owner }) =>
    owner.hasStrava
      ? say(Strava, Strava.make({ userId: owner.userInfo.id, isConnected: true }))
      : notFound,
  ),
  answer(endpoints.wexalStravaAuth, 'post', ({ member, body }) => {
    // Any code will do, including the 'agreed' from the redirect above; only its absence is
    // refused.
    if (!textAt(body, 'code')) return refused('The code is missing');
    member.hasStrava = true;
    return say(Strava, Strava.make({ userId: member.userInfo.id, isConnected: true }));
  }),
  answer(endpoints.wexalStravaAuth, 'delete', ({ member }) => {
    member.hasStrava = false;
    return done;
  }),

  answer(endpoints.appleMusicDevToken, 'get', () => ({ body: { token: SERVICE_TOKEN } })),
  answer(endpoints.appleMusicUserToken, 'get', ({ owner }) =>
    owner.musicToken === undefined ? notFound : { body: { userToken: owner.musicToken } },
  ),
  answer(endpoints.appleMusicUserToken, 'post', ({ member, body }) => {
    member.musicToken = textAt(body, 'userToken');
    // JSON drops undefined values, so null keeps the key in the reply when no token was sent.
    return { body: { userToken: member.musicToken ?? null } };
  }),
];
