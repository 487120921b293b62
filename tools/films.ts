/*
 * Draws each scene frame by frame in a browser, pipes the screenshots to ffmpeg, and cuts the
 * results into segments without headers. The music is encoded first, and its file is used again
 * for the shared `init.mp4`. Four pages take scenes from one list and collect the headers, which
 * must all be identical. The old segments are deleted only after the last ffmpeg run has
 * succeeded.
 */
import { execFileSync, spawn } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import type { Page } from 'playwright';
import { chromium } from 'playwright';
import { boxesOf } from '../mock-server/media/boxes.ts';
import { AUDIO, fragment, samplesOf } from '../mock-server/media/fragments.ts';
import { composeMusic, MUSIC_RATE } from '../mock-server/media/music.ts';
import { drawScene, FILM_SIZE, sceneNames } from '../mock-server/media/scenes.ts';
import { chromiumArgs, chromiumPath } from './chromium.ts';

// Recreates the video segments in mock-server/media/ with ffmpeg: `node tools/run.js films`.

const FRAMES = 75;
const folder = resolve('mock-server/media');
const scratch = mkdtempSync(join(tmpdir(), 'films-'));
/**
 * Holds only finished segments, so that the copy at the end leaves out the intermediate files in
 * `scratch`.
 */
const pieces = mkdtempSync(join(scratch, 'pieces-'));
const fragmented = '-movflags empty_moov+default_base_moof -f mp4';
/**
 * Splits at every space, so no path in these arguments may contain one.
 */
const words = (text: string): readonly string[] => text.split(' ');

/**
 * Encodes one repetition of a movement. Only its first frame is a key frame, and no frame depends
 * on a later one.
 */
async function film(page: Page, scene: string): Promise<string> {
  const file = join(scratch, `${scene}.mp4`);
  const encoder = spawn(
    'ffmpeg',
    [
      '-v error -f image2pipe -framerate 30000/1001 -i -',
      '-c:v libx264 -preset veryslow -tune animation -profile:v main -level 3.1 -crf 26',
      '-refs 3 -bf 0 -g 999 -sc_threshold 0 -pix_fmt yuv420p -video_track_timescale 30000',
      `${fragmented} ${file}`,
    ].flatMap(words),
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  // Listens before the first frame is sent, so that an early exit isn't missed.
  const ended = new Promise((end) => encoder.on('close', end));
  for (let frame = 0; frame < FRAMES; frame++) {
    // The last frame is drawn at 74/75, not at 1, so a repetition doesn't show its starting
    // position twice.
    await page.setContent(`<body style="margin:0">${drawScene(scene, frame / FRAMES)}`);
    encoder.stdin.write(await page.screenshot());
  }
  encoder.stdin.end();
  await ended;
  return file;
}

/** Encodes the music three times in a row. The part in the middle can be repeated without a gap. */
function record(): string {
  const once = composeMusic();
  const raw = join(scratch, 'music.raw');
  writeFileSync(raw, Buffer.concat([once, once, once]));
  const file = join(scratch, 'music.mp4');
  const input = `-v error -f s16le -ar ${MUSIC_RATE} -ac 1 -i ${raw}`;
  const output = `-c:a aac -b:a 32k ${fragmented} ${file}`;
  execFileSync('ffmpeg', [input, output].flatMap(words));
  return file;
}

const select = (file: string, types: readonly string[]): Buffer =>
  Buffer.concat(
    boxesOf(readFileSync(file))
      .filter(({ type }) => types.includes(type))
      .map(({ whole }) => whole),
  );

function middleOf(file: string): Buffer {
  const sounds = samplesOf(select(file, ['moof', 'mdat']));
  const round = Math.floor(sounds.length / 3);
  // Takes one third, shifted by one sample: of 300 samples, those at 101 to 200.
  const runs = [sounds.slice(round + 1, 2 * round + 1)];
  return fragment([{ track: AUDIO, start: 0, sampleLength: 1_024, runs }]);
}

const music = record();
writeFileSync(join(pieces, 'music.m4s'), middleOf(music));
const browser = await chromium.launch({ executablePath: await chromiumPath(), args: chromiumArgs });
const waiting = [...sceneNames];
const heads = new Set<string>();
async function filmNext(): Promise<void> {
  const page = await browser.newPage({ viewport: FILM_SIZE });
  // `pop` runs without an `await` in between, so no two pages get the same scene.
  for (let scene = waiting.pop(); scene !== undefined; scene = waiting.pop()) {
    const file = await film(page, scene);
    writeFileSync(join(pieces, `${scene}.m4s`), select(file, ['moof', 'mdat']));
    // `latin1` turns each byte into one character, so the set compares contents. It would compare
    // buffers by identity.
    heads.add(select(file, ['moov']).toString('latin1'));
  }
}
await Promise.all([filmNext(), filmNext(), filmNext(), filmNext()]);
await browser.close();

// All segments share one initialization segment, which also describes the sound.
if (heads.size !== 1) throw new Error('The scenes have different initialization segments');
/**
 * Only the headers of this file are kept. Any scene can supply the picture track, because their
 * headers are equal.
 */
const both = join(scratch, 'both.mp4');
const inputs = `-v error -i ${join(scratch, `${sceneNames[0]}.mp4`)} -i ${music} -c copy`;
execFileSync('ffmpeg', words(`${inputs} -video_track_timescale 30000 ${fragmented} ${both}`));
writeFileSync(join(pieces, 'init.mp4'), select(both, ['ftyp', 'moov']));

// Also removes segments of scenes that no longer exist, which copying alone would leave behind.
for (const old of readdirSync(folder).filter((name) => /\.(mp4|m4s)$/.test(name)))
  rmSync(join(folder, old));
cpSync(pieces, folder, { recursive: true });
rmSync(scratch, { recursive: true });
