import type { SystemSound } from '#host/systemSounds.ts';
import { playSystemSound } from '#host/systemSounds.ts';
import { subscribeToCountdown } from '../video/subscribeToCountdown.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';

/** Plays the countdown and the start sound of each set. Silent while the video is paused. */
export function followSounds(
  player: TimelinePlayer,
  playSound: (sound: SystemSound) => unknown = playSystemSound,
): () => void {
  const sound = (name: SystemSound) => {
    if (player.state.getState().pace !== 'paused') void playSound(name);
  };
  const stops = [
    subscribeToCountdown(player, (secondsLeft) => sound(`countdown-${secondsLeft}`)),
    player.followSection('startSound', (mark) => mark && sound('start_movement')),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
