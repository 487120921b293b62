/*
 * Signs device statements and exchanges a signed, recent one for a device token. Both routes use
 * `sign` with the same key, which is created at startup, so signatures from before a restart no
 * longer match.
 */
import { createHmac, randomBytes } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import { textAt } from '#models/kernel/json.ts';
import { issueToken } from '../tokens.ts';
import { errorResponse, handler } from './handler.ts';

const MAX_AGE_SECONDS = 300;
const TOKEN_LIFE_SECONDS = 3_600;
const key = randomBytes(32);

const sign = (statement: string): string =>
  createHmac('sha256', key).update(statement).digest('base64');

/** Signs requests for browsers, which have no native shell to store a key. */
const deviceSignatures: Endpoint = { service: 'auth0', path: '/device-signatures', noAuth: true };

export const deviceHandlers = [
  handler(deviceSignatures, 'post', ({ body }) => ({ body: sign(textAt(body, 'text') ?? '') })),
  handler(endpoints.deviceAuthenticate, 'post', ({ headers, body }) => {
    const [kid, timestamp = ''] = [textAt(body, 'kid'), textAt(body, 'timestamp')];
    // The signed text must have exactly this order and punctuation, since the signature is
    // recalculated from it.
    const device = `deviceId=${headers.get('DeviceId')},appVersion=${headers.get('AppVersion')}`;
    const isGenuine = textAt(body, 'hmac') === sign(`${device},kid=${kid},date=${timestamp}`);
    const now = Math.floor(Date.now() / 1_000);
    // The difference counts in both directions, and exactly 300 seconds is too much. A missing or
    // unreadable timestamp gives NaN, which fails the comparison and leads to 401.
    const isFresh = Math.abs(now - Date.parse(timestamp) / 1_000) < MAX_AGE_SECONDS;
    if (!isGenuine || !isFresh) return errorResponse('Invalid device signature', 401);
    return {
      body: { token: issueToken({ sub: '', use: 'device', exp: now + TOKEN_LIFE_SECONDS }) },
    };
  }),
];
