import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { AnswerRow } from './row.ts';
import { answer, notFound, pathOf } from './row.ts';

// A minute of film that shows a running clock. Any length is made of it, again and again.
const SEGMENTS = 6;
const SECONDS_A_SEGMENT = 10;

const media: Endpoint = { service: 'wexal', path: '/media/{file}', noAuth: true };

const read = (file: string): Uint8Array<ArrayBuffer> =>
  new Uint8Array(readFileSync(resolve('standin/media', file)));

/** The address of a film that lasts as long as asked for. */
export const filmAddress = (origin: string, seconds: number): string =>
  `${origin}/cloud${pathOf(media).replace('{file}', `${Math.ceil(seconds)}.m3u8`)}`;

function playlist(seconds: number): string {
  const lines = [
    '#EXTM3U',
    '#EXT-X-VERSION:7',
    `#EXT-X-TARGETDURATION:${SECONDS_A_SEGMENT}`,
    '#EXT-X-PLAYLIST-TYPE:VOD',
    '#EXT-X-MAP:URI="init.mp4"',
  ];
  for (let at = 0; at * SECONDS_A_SEGMENT < seconds; at++) {
    if (at > 0 && at % SEGMENTS === 0) lines.push('#EXT-X-DISCONTINUITY');
    lines.push(`#EXTINF:${SECONDS_A_SEGMENT},`, `seg${at % SEGMENTS}.m4s`);
  }
  return [...lines, '#EXT-X-ENDLIST', ''].join('\n');
}

/** Ten seconds of the film as one file. */
export const shortFilm = () => ({
  type: 'video/mp4',
  content: new Uint8Array([...read('init.mp4'), ...read('seg0.m4s')]),
});

export const mediaAnswers: readonly AnswerRow[] = [
  answer(media, 'get', ({ params }) => {
    const file = params['file']!;
    const seconds = /^(\d+)\.m3u8$/.exec(file)?.[1];
    if (seconds !== undefined)
      return {
        file: { type: 'application/vnd.apple.mpegurl', content: playlist(Number(seconds)) },
      };
    if (!/^(init\.mp4|seg\d\.m4s)$/.test(file)) return notFound;
    return { file: { type: 'video/mp4', content: read(file) } };
  }),
];
