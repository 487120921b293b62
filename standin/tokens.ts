import { createHmac, randomBytes } from 'node:crypto';

const key = randomBytes(32);
const encode = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string): string => createHmac('sha256', key).update(text).digest('base64url');

export interface Claims {
  /** The member's id. */
  readonly sub: string;
  /** Seconds since 1970. */
  readonly exp: number;
  readonly email_verified: boolean;
}

export function issueToken(claims: Claims): string {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${sign(content)}`;
}

/** The claims of a token that this cloud has signed and that has not expired. */
export function readToken(token: string): Claims | undefined {
  const [head, payload, signature] = token.split('.');
  if (payload === undefined || signature !== sign(`${head}.${payload}`)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims;
  return claims.exp > Date.now() / 1_000 ? claims : undefined;
}
