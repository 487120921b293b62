import { createHmac, randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';

/** Who has this computer's key stays signed in when the cloud starts again. */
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
  /** The member's id. */
  readonly sub: string;
  /** Seconds since 1970. */
  readonly exp: number;
  readonly email_verified?: boolean;
  /** What it is for: a session, its renewal, a device that nobody has signed in on, or a socket. */
  readonly use: 'session' | 'refresh' | 'device' | 'socket';
  /** Counts the tokens that this cloud has issued. */
  readonly jti: number;
}

let issued = 0;
export const lastIssued = (): number => issued;

export function issueToken(claims: Omit<Claims, 'jti'>): string {
  issued += 1;
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({ ...claims, jti: issued })}`;
  return `${content}.${sign(content)}`;
}

/** The claims of a token that this cloud has signed for that use and that has not expired. */
export function readToken(token: string, use: Claims['use']): Claims | undefined {
  const [head, payload, signature] = token.split('.');
  if (payload === undefined || signature !== sign(`${head}.${payload}`)) return undefined;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as Claims;
  return claims.use === use && claims.exp > Date.now() / 1_000 ? claims : undefined;
}
