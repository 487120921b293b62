/*
 * Signs members in and up against the accounts in `world.members`. A sign-up adds an account there
 * but returns no tokens. The token endpoint then finds the account, either by email and password
 * or by the member id inside a refresh token, and answers with a new pair of tokens. Both ways of
 * signing in end in the same 403 if they find nobody.
 */
import { endpoints } from '#api/endpoints.ts';
import { UserSettings } from '#models/account/settings.ts';
import { PasswordDetails } from '#models/account/signUp.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { issueToken, readToken } from '../tokens.ts';
import type { Member } from '../worlds/members/member.ts';
import { newMember } from '../worlds/members/newMember.ts';
import type { World } from '../worlds/world.ts';
import { memberWith } from './people.ts';
import type { Answer } from './row.ts';
import { answer, done, refused, say } from './row.ts';

const HOUR = 3_600;
/**
 * Token expiry counts whole seconds since 1970, while `Date.now()` counts milliseconds, hence the
 * division.
 */
const inSeconds = (seconds: number): number => Math.floor(Date.now() / 1_000) + seconds;

function session({ userInfo }: Member): Answer {
  const sub = userInfo.id;
  const email_verified = userInfo.emailVerified ?? false;
  const token = issueToken({ sub, use: 'session', exp: inSeconds(HOUR), email_verified });
  // Lasts 720 hours, which is 30 days, so that it outlives the session token of one hour. The
  // `use` keeps the two apart: `whoSignsIn` reads tokens as "refresh", and the local cloud reads
  // them as "session".
  const refreshToken = issueToken({ sub, use: 'refresh', exp: inSeconds(720 * HOUR) });
  return { body: { id_token: token, refresh_token: refreshToken } };
}

function whoSignsIn(world: World, body: Json): Member | undefined {
  if (textAt(body, 'grant_type') === 'refresh_token') {
    const claims = readToken(textAt(body, 'refresh_token') ?? '', 'refresh');
    // Undefined both for an unreadable token and for a member who is no longer in this world, for
    // example after a reset.
    return claims && world.members.get(claims.sub);
  }
  const member = memberWith(world, 'email', textAt(body, 'username'));
  // An unknown email leaves `member` undefined, so either outcome of the comparison returns
  // undefined.
  return member?.password === textAt(body, 'password') ? member : undefined;
}

const passwordRules = (): Answer =>
  say(PasswordDetails, PasswordDetails.make({ passwordPolicyName: 'good', minLength: 8 }));

export const signInAnswers = [
  answer(endpoints.token, 'post', ({ world, body }) => {
    const member = whoSignsIn(world, body);
    if (member) return session(member);
    return { status: 403, body: { error_description: 'Wrong email or password.' } };
  }),
  answer(endpoints.signUp, 'post', ({ world, body }) => {
    const email = textAt(body, 'email') ?? '';
    if (memberWith(world, 'email', email)) return refused('The user already exists.');
    const about = isJsonObject(body) ? body['user_metadata'] : undefined;
    // With 12 members, the next one is "member-13". This counts on members staying in the map:
    // after a removal, an id could come up again and overwrite an account.
    const id = `member-${world.members.size + 1}`;
    const member = newMember(id, {
      firstName: textAt(about, 'firstName') ?? '',
      lastName: textAt(about, 'lastName') ?? '',
      joinedDaysAgo: 0,
      userInfo: { email, emailVerified: false, username: undefined, wexalStatus: 'none' },
    });
    // The key has to equal the id in the member's user info, because tokens carry that id and are
    // looked up by it. The fields after the spread replace whatever `newMember` has filled in.
    world.members.set(id, {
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
  answer(endpoints.changePassword, 'post', () => ({ body: "We've just sent you an email." })),
  answer(endpoints.qrAuthenticate, 'get', ({ query }) =>
    query.get('code') === 'expired' ? refused('The code has expired') : done,
  ),
  answer(endpoints.checkAvailability, 'post', ({ world, body }) => ({
    body: {
      emailAvailable: !memberWith(world, 'email', textAt(body, 'email')),
      usernameAvailable: !memberWith(world, 'username', textAt(body, 'username')),
    },
  })),
  answer(endpoints.passwordDetailsNoWexalAuth, 'get', passwordRules),
];
