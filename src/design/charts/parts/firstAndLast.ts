/**
 * Passes on what comes, but of many in short succession only the first, at once, and the last, as soon as
 * none has followed it for a moment.
 */
export function firstAndLast<T>(pass: (value: T) => void, pauseMs = 300) {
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
