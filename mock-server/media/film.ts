import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { AUDIO, fragment, samplesOf, VIDEO } from './fragments.ts';

/** One of the clips in this folder, played in a loop. */
export interface Scene {
  readonly shows: string;
  readonly seconds: number;
}

const FRAMES_A_REP = 75;
const FRAME = 1_001; // in units of 1/30,000 second
const SECONDS_A_REP = (FRAMES_A_REP * FRAME) / 30_000;
const REPS_A_SEGMENT = 4;
export const SECONDS_A_SEGMENT = REPS_A_SEGMENT * SECONDS_A_REP;
const SOUND = 1_024; // in units of 1/32,000 second

const read = (name: string): Buffer => readFileSync(resolve('mock-server/media', name));

export const filmHead = (): Buffer => read('init.mp4');

/**
 * Returns the clip for each rep of the video. Scenes start at the nearest rep, and the last one
 * fills the rest.
 */
function repsOf(scenes: readonly Scene[]): readonly string[] {
  let end = 0;
  const reps: string[] = [];
  scenes.forEach(({ shows, seconds }, index) => {
    end += seconds;
    const least = index === scenes.length - 1 ? 0 : 0.5;
    while ((reps.length + least) * SECONDS_A_REP < end) reps.push(shows);
  });
  return reps;
}

export const segmentLengths = (scenes: readonly Scene[]): readonly number[] => {
  const reps = repsOf(scenes).length;
  return Array.from(
    { length: Math.ceil(reps / REPS_A_SEGMENT) },
    (_, index) => Math.min(REPS_A_SEGMENT, reps - index * REPS_A_SEGMENT) * SECONDS_A_REP,
  );
};

/** Returns a segment of a video, which lasts ten seconds, with the music for this time. */
export function filmSegment(scenes: readonly Scene[], index: number): Buffer | undefined {
  const first = index * REPS_A_SEGMENT;
  const reps = repsOf(scenes).slice(first, first + REPS_A_SEGMENT);
  if (reps.length === 0) return undefined;
  const music = samplesOf(read('music.m4s'));
  const soundAt = (rep: number): number => Math.ceil((rep * SECONDS_A_REP * 32_000) / SOUND);
  const [from, to] = [soundAt(first), soundAt(first + reps.length)];
  const sounds = Array.from(
    { length: to - from },
    (_, sound) => music[(from + sound) % music.length]!,
  );
  return fragment([
    {
      track: VIDEO,
      start: first * FRAMES_A_REP * FRAME,
      sampleLength: FRAME,
      runs: reps.map((shows) => samplesOf(read(`${shows}.m4s`))),
    },
    { track: AUDIO, start: from * SOUND, sampleLength: SOUND, runs: [sounds] },
  ]);
}
