/** Whether a film is playing. Decoration plays in a loop and doesn't count. */
export const isVideoPlaying = (): boolean =>
  Array.from(document.querySelectorAll('video')).some(
    ({ paused, ended, loop }) => !paused && !ended && !loop,
  );
