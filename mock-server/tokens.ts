import { createHmac, randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';

/** The signing key is saved, so that members stay signed in after a restart of the mock server. */
const keyFile = resolve('node_modules/.cache/local-cloud/key');
function readKey(): Buffer {
  try {
    return readFileSync(keyFile);
  } catch {
    const key = randomBytes(32);
    mkdirSync(dirname(keyFile), { recursive: true });
    writeFileSync(keyFile, key, { mode: 0o600 });
    return key;
  }
}
const key = readKey();

const encode = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string): string => createHmac('sha256', key).update(text).digest('base64url');

interface Claims {
  /** Id of the member. */
  readonly sub: string;
  /** Expiry in seconds since 1970. */
  readonly exp: number;
  readonly email_verified?: boolean;
  /** Purpose of the token. `device` tokens are for requests before sign-in. */
  readonly use: 'session' | 'refresh' | 'device' | 'socket';
  /** Sequence number of the token. */
  readonly jti: number;
}

let issued = 0;
export const lastIssued = (): number => issued;

export function issueToken(claims: Omit<Claims, 'jti'>): string {
  issued += 1;
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({ ...claims, jti: issued })}`;
  return `${content}.${sign(content)}`;
}

/**
 * Returns the claims of a token. Undefined if it is invalid, has expired, or was issued for another
 * purpose.
 */
export function readToken(token: string, use: Claims['use']): Claims | undefined {
  const [head, payload, signature] = token.split('.');
  if (payload === undefined || signature !== sign(`${head}.${payload}`)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims;
  return claims.use === use && claims.exp > Date.now() / 1_000 ? claims : undefined;
}
