import type { FocusEvent } from 'react';
import { useEffect, useReducer, useState } from 'react';
import { usePageOnTop } from '#navigation/pageContext.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';

const SHOWN_MS = 3_000;

/**
 * Controls the visibility of the player controls. They show for three seconds after a tap, and as
 * long as the video is paused.
 */
export function useControls({ state }: TimelinePlayer) {
  const isStopped = useStoreSelector(state, ({ pace }) => pace === 'paused');
  const [isPaused, setPaused] = useState(isStopped);
  const [areShown, setShown] = useState(false);
  const [isHeld, hold] = useState(false);
  const [hasFocus, setFocus] = useState(false);
  const [taps, stay] = useReducer((count: number) => count + 1, 0);

  // The video also stops when the member leaves. Show that only if they return, so that the page
  // doesn't change while it moves out.
  if (usePageOnTop() && isPaused !== isStopped) {
    setPaused(isStopped);
    if (isStopped) setShown(true);
  }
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
