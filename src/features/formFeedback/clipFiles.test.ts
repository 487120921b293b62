/*
 * Checks how isWhole weighs the announced length of a response against the bytes that arrived,
 * including the cases where the length is absent, doesn't count or is zero.
 */
import { expect, test } from 'vitest';
import { localResponse } from '#api/request/response.ts';
import { isWhole } from './clipFiles.ts';

test.each<{
  what: string;
  bytes: number;
  headers: Readonly<Record<string, string>>;
  whole: boolean;
}>([
  { what: 'a small video', bytes: 10, headers: { 'content-length': '10' }, whole: true },
  {
    what: 'half a video',
    bytes: 5_000_000,
    headers: { 'content-length': '9000000' },
    whole: false,
  },
  { what: 'a video of unknown length', bytes: 10, headers: {}, whole: true },
  {
    what: 'a compressed video',
    bytes: 10,
    headers: { 'content-length': '7', 'content-encoding': 'gzip' },
    whole: true,
  },
  { what: 'an empty response', bytes: 0, headers: { 'content-length': '0' }, whole: false },
])('isWhole for $what is $whole', ({ bytes, headers, whole }) => {
  // Only the size of the buffer matters, not its content. In the gzip case, 10 bytes against an
  // announced 7 still pass, because isWhole ignores the length of encoded responses.
  const answer = { ...localResponse(200, null), headers, bodyBytes: new ArrayBuffer(bytes) };
  expect(isWhole(answer)).toBe(whole);
});
