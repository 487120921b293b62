import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { UserInfo } from '#models/account/session.ts';
import { textAt } from '#models/kernel/json.ts';
import { issueToken } from '../tokens.ts';
import type { Member } from '../worlds/world.ts';
import type { Answer } from './row.ts';
import { answer } from './row.ts';

const TOKEN_LIFE = 3_600;
const refreshTokens = new Map<string, Member>();

function session(member: Member): Answer {
  const refreshToken = randomUUID();
  refreshTokens.set(refreshToken, member);
  const token = issueToken({
    sub: member.userInfo.id,
    exp: Math.floor(Date.now() / 1_000) + TOKEN_LIFE,
    email_verified: member.userInfo.emailVerified ?? false,
  });
  return { body: { id_token: token, refresh_token: refreshToken } };
}

export const accountAnswers = [
  answer(endpoints.token, 'post', ({ world, body }) => {
    const member =
      textAt(body, 'grant_type') === 'refresh_token'
        ? refreshTokens.get(textAt(body, 'refresh_token') ?? '')
        : [...world.members.values()].find(
            ({ userInfo, password }) =>
              userInfo.email === textAt(body, 'username') && password === textAt(body, 'password'),
          );
    if (member) return session(member);
    return { status: 403, body: { error_description: 'Wrong email or password.' } };
  }),
  answer(endpoints.userInfo, 'get', ({ member }) => ({ body: UserInfo.write(member.userInfo) })),
];
