import { useEffect, useReducer, useState } from 'react';
import { useSelected } from '#store/useSelected.ts';
import type { TimelinePlayer } from '../film/TimelinePlayer.ts';

const SHOWN_MS = 3_000;

/** When the controls over a film show: at a tap, for three seconds, and whenever it stands still. */
export function useControls({ state }: TimelinePlayer) {
  const isPlaying = useSelected(state, (value) => value.isPlaying);
  const [areShown, setShown] = useState(false);
  const [isHeld, hold] = useState(false);
  const [taps, stay] = useReducer((count: number) => count + 1, 0);

  useEffect(
    () =>
      state.subscribe(() => {
        if (!state.getState().isPlaying) setShown(true);
      }),
    [state],
  );
  useEffect(() => {
    if (!areShown || !isPlaying || isHeld) return;
    const timer = setTimeout(() => setShown(false), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [areShown, isPlaying, isHeld, taps]);

  return {
    areShown,
    isPlaying,
    toggle: () => setShown(!areShown),
    /** The member is using them: they stay for another three seconds. */
    stay,
    /** They stay until they are let go: a finger is on the slider. */
    hold,
  };
}

export type Controls = ReturnType<typeof useControls>;
