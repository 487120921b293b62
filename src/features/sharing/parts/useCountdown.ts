/*
 * Counts down to 0 with a new timeout for each second, then calls the function given to start.
 * Stopping sets the counter to 0, which clears the timeout without that call.
 */
import { useEffect, useRef, useState } from 'react';

/** Counts down in seconds: `countdown.start(3, takePhoto)`. */
export function useCountdown() {
  const [remaining, setRemaining] = useState(0);
  const end = useRef(() => {});
  useEffect(() => {
    if (remaining === 0) return;
    const timer = setTimeout(() => {
      setRemaining(remaining - 1);
      // At 1 the last second has just passed, so start(3, onEnd) calls onEnd after three timeouts.
      if (remaining === 1) end.current();
    }, 1_000);
    return () => clearTimeout(timer);
  }, [remaining]);
  const start = (seconds: number, onEnd: () => void) => {
    end.current = onEnd;
    setRemaining(seconds);
  };
  return { remaining, start, stop: () => setRemaining(0) };
}
