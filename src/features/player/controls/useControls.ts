import type { FocusEvent } from 'react';
import { useEffect, useReducer, useState } from 'react';
import { useSelected } from '#store/useSelected.ts';
import type { TimelinePlayer } from '../film/TimelinePlayer.ts';

const SHOWN_MS = 3_000;

/** When the controls over a film show: at a tap, for three seconds, and whenever it stands still. */
export function useControls({ state }: TimelinePlayer) {
  const isPaused = useSelected(state, ({ pace }) => pace === 'paused');
  const [areShown, setShown] = useState(false);
  const [isHeld, hold] = useState(false);
  const [hasFocus, setFocus] = useState(false);
  const [taps, stay] = useReducer((count: number) => count + 1, 0);

  useEffect(
    () =>
      state.subscribe(() => {
        if (state.getState().pace === 'paused') setShown(true);
      }),
    [state],
  );
  useEffect(() => {
    if (!areShown || isPaused || isHeld || hasFocus) return;
    const timer = setTimeout(() => setShown(false), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [areShown, isPaused, isHeld, hasFocus, taps]);

  return {
    areShown,
    isPaused,
    toggle: () => setShown(!areShown),
    /** The member is using them: they stay for another three seconds. */
    stay,
    /** They stay until they are let go: a finger is on the slider. */
    hold,
    /** For what contains them: whoever goes through them by keyboard takes the time that they need. */
    focusHandlers: {
      onFocus: ({ target }: FocusEvent) => setFocus(target.matches(':focus-visible')),
      onBlur: () => setFocus(false),
    },
  };
}

export type Controls = ReturnType<typeof useControls>;
