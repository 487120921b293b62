import type { FocusEvent } from 'react';
import { useEffect, useReducer, useState } from 'react';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';

const SHOWN_MS = 3_000;

/**
 * Controls the visibility of the player controls. They show for three seconds after a tap, and as
 * long as the video is paused.
 */
export function useControls({ state }: TimelinePlayer) {
  const isPaused = useStoreSelector(state, ({ pace }) => pace === 'paused');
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
    /** Shows the controls for another three seconds. Call it whenever the member uses them. */
    stay,
    /** Keeps the controls visible while the argument is true, for example during a drag. */
    hold,
    /**
     * Handlers for the element around the controls. They keep the controls visible while they have
     * keyboard focus.
     */
    focusHandlers: {
      onFocus: ({ target }: FocusEvent) => setFocus(target.matches(':focus-visible')),
      onBlur: () => setFocus(false),
    },
  };
}

export type Controls = ReturnType<typeof useControls>;
