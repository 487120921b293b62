/**
 * Debounces values. Of several in quick succession, it passes on the first one immediately, and the
 * last one after a pause.
 */
export function debounceTrailing<T>(pass: (value: T) => void, pauseMs = 300) {
  let pause: ReturnType<typeof setTimeout> | undefined;
  return {
    put: (value: T): void => {
      const isFirst = pause === undefined;
      clearTimeout(pause);
      pause = setTimeout(() => {
        pause = undefined;
        if (!isFirst) pass(value);
      }, pauseMs);
      if (isFirst) pass(value);
    },
    cancel: (): void => clearTimeout(pause),
  };
}
