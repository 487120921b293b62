import { expect, test, vi } from 'vitest';
import { Section } from '#models/player/section.ts';
import { timeFraction } from '#models/player/timeFraction.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { followSounds } from './followSounds.ts';

test('followSounds plays each countdown once, and no sound while the video is paused', () => {
  vi.useFakeTimers();
  const marks = new Map<string, (section: Section | undefined) => void>();
  const value = { pace: 'playing' };
  const player = {
    state: { getState: () => value, subscribe: () => () => {} },
    onSeek: () => () => {},
    followSection: (name: string, listener: (section: Section | undefined) => void) => {
      marks.set(name, listener);
      return () => {};
    },
  } as unknown as TimelinePlayer;
  const played: string[] = [];
  followSounds(player, (sound) => played.push(sound));
  const [start, end] = [timeFraction(0n, 1n), timeFraction(3n, 1n)];
  const mark = Section.make({ id: 'm', name: 'countdownSound', start, end });

  marks.get('countdownSound')!(mark);
  vi.advanceTimersByTime(3_000);
  marks.get('countdownSound')!(undefined);
  vi.advanceTimersByTime(3_000);
  expect(played).toEqual(['countdown-2', 'countdown-1', 'countdown-0']);

  value.pace = 'paused';
  marks.get('startSound')!(mark);
  expect(played).toHaveLength(3);
});
