/*
 * Signs members in and up and answers the questions that precede it, such as whether an email
 * address is available. A sign-in finds the member by password or refresh token and then issues a
 * new pair of tokens. A sign-up only stores the member in the database and returns no tokens, so
 * the client has to ask the token endpoint next. That works because the password is stored with
 * the new member.
 */
import { endpoints } from '#api/endpoints.ts';
import { UserSettings } from '#models/account/settings.ts';
import { PasswordDetails } from '#models/account/signUp.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import type { MockDatabase } from '../data/database.ts';
import type { Member } from '../data/members/member.ts';
import { newMember } from '../data/members/newMember.ts';
import { issueToken, readToken } from '../tokens.ts';
import type { MockResponse } from './handler.ts';
import { errorResponse, handler, jsonResponse, noContent } from './handler.ts';
import { memberWith } from './people.ts';

const HOUR = 3_600;
/**
 * Token expiry is counted in whole seconds, while Date.now() gives milliseconds.
 */
const inSeconds = (seconds: number): number => Math.floor(Date.now() / 1_000) + seconds;

/**
 * The session token lasts one hour and the refresh token 720 hours, which is 30 days. The use
 * claim tells them apart, and only the session token says whether the email address is verified.
 */
function session({ userInfo }: Member): MockResponse {
  const sub = userInfo.id;
  const email_verified = userInfo.emailVerified ?? false;
  const token = issueToken({ sub, use: 'session', exp: inSeconds(HOUR), email_verified });
  const refreshToken = issueToken({ sub, use: 'refresh', exp: inSeconds(720 * HOUR) });
  return { body: { id_token: token, refresh_token: refreshToken } };
}

/**
 * With a refresh token, neither name nor password is looked at. The token must be readable for the
 * use "refresh", and its member must still be in the database.
 */
function authenticate(db: MockDatabase, body: Json): Member | undefined {
  if (textAt(body, 'grant_type') === 'refresh_token') {
    const claims = readToken(textAt(body, 'refresh_token') ?? '', 'refresh');
    return claims && db.members.get(claims.sub);
  }
  const member = memberWith(db, 'email', textAt(body, 'username'));
  // If no member was found, both branches give undefined, even when the request has no password
  // either.
  return member?.password === textAt(body, 'password') ? member : undefined;
}

const passwordRules = (): MockResponse =>
  jsonResponse(PasswordDetails, PasswordDetails.make({ passwordPolicyName: 'good', minLength: 8 }));

export const signInHandlers = [
  handler(endpoints.token, 'post', ({ db, body }) => {
    // An unknown name, a wrong password and an unusable refresh token all lead to the same 403.
    const member = authenticate(db, body);
    if (member) return session(member);
    return { status: 403, body: { error_description: 'Wrong email or password.' } };
  }),
  handler(endpoints.signUp, 'post', ({ db, body }) => {
    const email = textAt(body, 'email') ?? '';
    if (memberWith(db, 'email', email)) return errorResponse('The user already exists.');
    const about = isJsonObject(body) ? body['user_metadata'] : undefined;
    // Numbers continue from the size of the database: with 12 members, the next one is member-13.
    const id = `member-${db.members.size + 1}`;
    const member = newMember(id, {
      firstName: textAt(about, 'firstName') ?? '',
      lastName: textAt(about, 'lastName') ?? '',
      joinedDaysAgo: 0,
      userInfo: { email, emailVerified: false, username: undefined, wexalStatus: 'none' },
    });
    // The spread comes first, so that the values below replace those from newMember.
    db.members.set(id, {
      ...member,
      password: textAt(body, 'password') ?? '',
      settings: UserSettings.make({}),
      signedTerms: [],
      // New members haven't chosen their privacy settings yet.
      permissions: undefined,
      onLeaderboards: false,
    });
    return { body: { _id: id, email } };
  }),
  handler(endpoints.changePassword, 'post', () => ({ body: "We've just sent you an email." })),
  handler(endpoints.qrAuthenticate, 'get', ({ query }) =>
    query.get('code') === 'expired' ? errorResponse('The code has expired') : noContent,
  ),
  handler(endpoints.checkAvailability, 'post', ({ db, body }) => ({
    body: {
      emailAvailable: !memberWith(db, 'email', textAt(body, 'email')),
      usernameAvailable: !memberWith(db, 'username', textAt(body, 'username')),
    },
  })),
  handler(endpoints.passwordDetailsNoWexalAuth, 'get', passwordRules),
];
