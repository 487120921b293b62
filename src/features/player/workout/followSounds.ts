import type { SystemSound } from '#host/systemSounds.ts';
import { playSystemSound } from '#host/systemSounds.ts';
import { pacedTimers } from '../film/pacedTimers.ts';
import type { TimelinePlayer } from '../film/TimelinePlayer.ts';

/** Counts each effort in, and sounds its start. What is passed while the film stands still is silent. */
export function followSounds(
  player: TimelinePlayer,
  playSound: (sound: SystemSound) => unknown = playSystemSound,
): () => void {
  const timers = pacedTimers(player);
  const sound = (name: SystemSound) => {
    if (player.state.getState().isPlaying) void playSound(name);
  };
  const stops = [
    player.followSection('countdownSound', (mark) => {
      if (!mark) return;
      sound('countdown-2');
      timers.add(1_000, () => sound('countdown-1'));
      timers.add(2_000, () => sound('countdown-0'));
    }),
    player.followSection('startSound', (mark) => mark && sound('start_movement')),
    () => timers.dispose(),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
