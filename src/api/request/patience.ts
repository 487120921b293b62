import type { ApiRequest } from '#models/api/messages.ts';

const LONGEST_SILENCE = 30;

/** How long a request waits for a sign of the server. Nobody knows how long an upload takes. */
const longestSilence = ({ files = {}, patienceSeconds }: ApiRequest): number =>
  patienceSeconds ?? (Object.keys(files).length > 0 ? Infinity : LONGEST_SILENCE);

/** Ends with `signal`, or when nothing is heard for too long: then there is no connection. */
export function listen(request: ApiRequest, signal: AbortSignal) {
  const line = new AbortController();
  const seconds = longestSilence(request);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const hangUp = (): void => line.abort(signal.reason);
  const heard = (): void => {
    clearTimeout(timer);
    if (seconds < Infinity)
      timer = setTimeout(() => line.abort(new Error(`Silence for ${seconds} s`)), seconds * 1_000);
  };
  const stop = (): void => {
    clearTimeout(timer);
    signal.removeEventListener('abort', hangUp);
  };
  heard();
  signal.addEventListener('abort', hangUp);
  if (signal.aborted) hangUp();
  return { signal: line.signal, heard, stop };
}
