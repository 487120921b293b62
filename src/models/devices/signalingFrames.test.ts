/*
 * Checks how a sequence of text frames is paired into messages, including a body that could be
 * mistaken for a header and frames that aren't headers.
 */
import { expect, test } from 'vitest';
import type { SignalingFrame } from './signalingFrames.ts';
import { pairSignalingFrames } from './signalingFrames.ts';

test.each<[string, string[], SignalingFrame[]]>([
  [
    'headers without a body',
    ['{"r":"/a","hb":false}', '{"r":"/b"}'],
    [{ route: '/a' }, { route: '/b' }],
  ],
  ['a header with its body', ['{"r":"/a","hb":true}', 'x'], [{ route: '/a', body: 'x' }]],
  [
    'a body that looks like a header',
    ['{"r":"/a","hb":true}', '{"r":"/b","hb":true}', '{}'],
    [{ route: '/a', body: '{"r":"/b","hb":true}' }, { route: '' }],
  ],
  ['a header after invalid frames', ['oops', '[]', '{"r":"/a"}'], [{ route: '/a' }]],
])('pairSignalingFrames reads %s', (_, frames, expected) => {
  // The pairing function is created once per case, because it remembers between frames whether a
  // body is due.
  const messages: SignalingFrame[] = [];
  frames.forEach(pairSignalingFrames((message) => messages.push(message)));
  expect(messages).toEqual(expected);
});
