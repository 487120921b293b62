/*
 * Answers the requests meant for Facebook, Friendbuy, Strava and Apple Music, and keeps the
 * member's own connections to Strava and music. Handlers built with outside check a service token
 * themselves and are marked open. The two sign-in handlers show no page: they redirect at once,
 * with the token or code that the app needs for its next request. Posting a Strava code or a music
 * token changes the member, and the matching get handlers report that state until it is changed
 * again.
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
import type { MockDatabase } from '../data/database.ts';
import type { MockHandler, MockRequest, MockResponse } from './handler.ts';
import { errorResponse, handler, jsonResponse, noContent, notFound, pathOf } from './handler.ts';

// Endpoints of other services, which have their own tokens and no data about our members.
const outside = (
  endpoint: Endpoint,
  method: 'get' | 'post',
  reply: (request: MockRequest) => MockResponse,
): MockHandler => ({
  ...handler(endpoint, method, (request) =>
    isAllowed(request) ? reply(request) : errorResponse('Invalid token', 401),
  ),
  open: true,
});
const SERVICE_TOKEN = 'token-of-another-service';
/**
 * A query token only has to be non-empty, while the header must match exactly, including the word
 * Bearer.
 */
const isAllowed = ({ query, headers }: MockRequest): boolean =>
  Boolean(query.get('access_token')) || headers.get('Authorization') === `Bearer ${SERVICE_TOKEN}`;

/** The last friend has no email address. */
const friendsBroughtBy = (email: string | null): readonly (string | undefined)[] =>
  email === 'active-member@wexal.test'
    ? ['casey@example.test', 'robin@example.test', undefined]
    : [];

/**
 * Members without a Facebook id add an empty array, which flatMap drops, so the result has no
 * gaps.
 */
const facebookIds = ({ members }: MockDatabase): readonly string[] =>
  [...members.values()].flatMap(({ social }) => social.facebookId ?? []);

/** Returns a page with two friends, so that tests cover several pages. */
function listFriends({ db, origin, params, query }: MockRequest): MockResponse {
  const others = facebookIds(db).filter((id) => id !== params['id']);
  // The cursor is an offset into the list without the requesting member. Without a cursor the page
  // starts at 0; "after=2" returns the entries at 2 and 3.
  const start = Number(query.get('after') ?? 0);
  const end = start + 2;
  const next = new URL(
    `/cloud${pathOf(endpoints.facebookFriends)}`.replace('{id}', params['id']!),
    origin,
  );
  // The whole query is copied so that an access_token in it also admits the request for the next
  // page. The new cursor must come last to replace the old one.
  next.search = new URLSearchParams({
    ...Object.fromEntries(query),
    after: String(end),
  }).toString();
  const data = others.slice(start, end).map((id) => FacebookUser.make({ id }));
  const body = FacebookFriendsResponse.write(FacebookFriendsResponse.make({ data }));
  // The last page has no next link, which ends the paging. With 5 friends, the page from 2 ends at
  // 4 and has a link; the page from 4 ends at 6 and has none.
  const paging = {
    cursors: { after: String(end) },
    ...(end < others.length && { next: next.href }),
  };
  return { body: { ...body, paging } };
}

/** Replaces the sign-in page of another service: redirects back to the app immediately. */
function sendBack(
  query: URLSearchParams,
  addAnswer: (redirect: URL, state: string) => void,
): MockResponse {
  // A missing address becomes an empty string, which can't be parsed without a base, so it gets
  // the same error as a malformed one.
  const url = query.get('redirect_uri') ?? '';
  if (!URL.canParse(url)) return errorResponse('redirect_uri is not a valid URL');
  const redirect = new URL(url);
  addAnswer(redirect, query.get('state') ?? '');
  return { status: 302, headers: { Location: redirect.href } };
}

const facebookSignIn: MockHandler = {
  path: '/outside/facebook',
  method: 'get',
  open: true,
  respond: ({ query }) =>
    sendBack(query, (redirect, state) => {
      // The answer travels in the fragment, which browsers don't send to the server, so the page
      // itself has to read it. The state is returned unchanged for the app to compare.
      redirect.hash = String(new URLSearchParams({ access_token: SERVICE_TOKEN, state }));
    }),
};

const authorizeStrava: Endpoint = { service: 'strava', path: '/authorize', noAuth: true };

export const otherServiceHandlers = [
  outside(endpoints.facebookProfile, 'get', ({ db }) => ({
    body: { id: facebookIds(db)[0] ?? '10000000000000001' },
  })),
  outside(endpoints.facebookFriends, 'get', listFriends),
  outside(endpoints.facebookPermissions, 'get', () => {
    const data = [FacebookPermission.make({ permission: 'user_friends', status: 'granted' })];
    return jsonResponse(FacebookPermissionsResponse, FacebookPermissionsResponse.make({ data }));
  }),

  handler(endpoints.friendbuyToken, 'get', () => ({ body: { token: SERVICE_TOKEN } })),
  outside(endpoints.friendbuyReferral, 'post', ({ origin, body }) => ({
    body: { link: `${origin}/refer/${encodeURIComponent(textAt(body, 'email') ?? '')}` },
  })),
  outside(endpoints.friendbuyRewards, 'get', ({ query }) => {
    // The friend without an email address still becomes an entry and counts in totalResults, which
    // is 3 for the active member and 0 for others.
    const results = friendsBroughtBy(query.get('advocateEmail')).map((friendEmail) =>
      FriendbuyFriend.make({ friendEmail }),
    );
    return jsonResponse(
      FriendbuyRewardsResponse,
      FriendbuyRewardsResponse.make({ totalResults: results.length, results }),
    );
  }),

  handler(authorizeStrava, 'get', ({ query }) =>
    sendBack(query, (redirect, state) => {
      // This replaces any query that the redirect address already had. Unlike the Facebook answer,
      // the code is in the query, not in the fragment.
      redirect.search = String(new URLSearchParams({ code: 'agreed', state }));
    }),
  ),
  facebookSignIn,
  handler(endpoints.wexalStravaAuth, 'get', ({ owner }) =>
    owner.hasStrava
      ? jsonResponse(Strava, Strava.make({ userId: owner.userInfo.id, isConnected: true }))
      : notFound,
  ),
  handler(endpoints.wexalStravaAuth, 'post', ({ member, body }) => {
    // This check comes before the change, so a request without a code leaves the connection as it
    // was.
    if (!textAt(body, 'code')) return errorResponse('The code is missing');
    member.hasStrava = true;
    return jsonResponse(Strava, Strava.make({ userId: member.userInfo.id, isConnected: true }));
  }),
  handler(endpoints.wexalStravaAuth, 'delete', ({ member }) => {
    member.hasStrava = false;
    return noContent;
  }),

  handler(endpoints.appleMusicDevToken, 'get', () => ({ body: { token: SERVICE_TOKEN } })),
  handler(endpoints.appleMusicUserToken, 'get', ({ owner }) =>
    owner.musicToken === undefined ? notFound : { body: { userToken: owner.musicToken } },
  ),
  handler(endpoints.appleMusicUserToken, 'post', ({ member, body }) => {
    member.musicToken = textAt(body, 'userToken');
    // JSON leaves out undefined properties, so null keeps userToken in the response when no token
    // was stored.
    return { body: { userToken: member.musicToken ?? null } };
  }),
];
