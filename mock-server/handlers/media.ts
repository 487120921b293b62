import type { Endpoint } from '#models/api/endpoint.ts';
import { coaches } from '../data/catalogue/coaches.ts';
import { slug } from '../data/names.ts';
import type { Random } from '../data/random.ts';
import { randomFrom } from '../data/random.ts';
import type { ExerciseName } from '../drawing/exercises.ts';
import { exerciseIn, exerciseNames } from '../drawing/exercises.ts';
import { box } from '../media/boxes.ts';
import type { Scene } from '../media/film.ts';
import { filmHead, filmSegment, SECONDS_A_SEGMENT, segmentLengths } from '../media/film.ts';
import { sceneNames } from '../media/scenes.ts';
import type { MockHandler } from './handler.ts';
import { handler, notFound, pathOf } from './handler.ts';

const media: Endpoint = { service: 'wexal', path: '/media/{scenes}/{file}' };

export const anyScene = (random: Random): ExerciseName => random.pick(exerciseNames);

/** Returns the exercise that a video shows for the title of a movement, workout or video. */
export const sceneOf = (title = ''): ExerciseName =>
  exerciseIn(title) ?? anyScene(randomFrom(title));

/**
 * Returns the scene in which the coach talks. Defaults to the first coach, such as for custom
 * workouts.
 */
export const talkOf = (coachId: string | undefined): string =>
  slug((coaches.find(({ id }) => id === coachId) ?? coaches[0]!).firstName!);

/** Returns the URL of a video that consists of these scenes. */
export function videoUrl(origin: string, scenes: readonly Scene[]): string {
  const written = scenes.map(({ shows, seconds }) => `${shows}-${Math.ceil(seconds)}`).join('.');
  return `${origin}/cloud${pathOf(media).replace('{scenes}', written).replace('{file}', 'film.m3u8')}`;
}

function readScenes(written: string): readonly Scene[] | undefined {
  const scenes = written.split('.').map((scene) => {
    const [shows = '', seconds] = scene.split('-');
    return { shows, seconds: Number(seconds) };
  });
  const isKnown = ({ shows, seconds }: Scene) => sceneNames.includes(shows) && seconds < 86_400;
  return scenes.every(isKnown) ? scenes : undefined;
}

const playlist = (scenes: readonly Scene[]): string =>
  [
    '#EXTM3U',
    '#EXT-X-VERSION:7',
    `#EXT-X-TARGETDURATION:${Math.ceil(SECONDS_A_SEGMENT)}`,
    '#EXT-X-PLAYLIST-TYPE:VOD',
    '#EXT-X-MAP:URI="init.mp4"',
    ...segmentLengths(scenes).flatMap((length, index) => [
      `#EXTINF:${length.toFixed(4)},`,
      `${index}.m4s`,
    ]),
    '#EXT-X-ENDLIST',
    '',
  ].join('\n');

const videoFile = (...parts: readonly Buffer[]) => ({
  type: 'video/mp4',
  content: new Uint8Array(Buffer.concat(parts)),
});

/**
 * Returns a clip of ten seconds with four reps. `room` adds unused bytes, so that the file is as
 * large as a real one.
 */
export const clipOf = (shows: ExerciseName, room: number) =>
  videoFile(
    filmHead(),
    filmSegment([{ shows, seconds: SECONDS_A_SEGMENT }], 0)!,
    box('free', Buffer.alloc(room)),
  );

export const mediaHandlers: readonly MockHandler[] = [
  handler(media, 'get', ({ params }) => {
    const scenes = readScenes(params['scenes']!);
    if (!scenes) return notFound;
    const file = params['file']!;
    if (file === 'film.m3u8')
      return { file: { type: 'application/vnd.apple.mpegurl', content: playlist(scenes) } };
    if (file === 'init.mp4') return { file: videoFile(filmHead()) };
    const segment = filmSegment(scenes, Number.parseInt(file, 10));
    return segment ? { file: videoFile(segment) } : notFound;
  }),
];
