import type { ErrorData, HlsConfig, RetryConfig } from 'hls.js';
import { serviceAddress } from '#api/hosts.ts';
import { sessionToken } from '#api/request/renewToken.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { hasMediaSources } from '#host/video.ts';
import type { PlaybackFailure } from '#models/player/playback.ts';

/** What comes into a `<video>`, from the address of a playlist, or of a file that the page has. */
export interface Film {
  /** Goes on after a failure. */
  readonly retry: () => void;
  readonly close: () => void;
}

type HearFailure = (failure: PlaybackFailure, error: unknown) => void;

const isOwnHost = (url: string): boolean =>
  new URL(url).origin === new URL(serviceAddress('wexal')).origin;

const isRefused = (status: number | undefined): boolean => status === 401 || status === 403;

/** The member's token goes with playlist and pieces, and is renewed when the server refuses it. */
function askWithToken(): NonNullable<HlsConfig['xhrSetup']> {
  let refused: string | undefined;
  return async (request, url) => {
    const token = isOwnHost(url) ? await sessionToken(refused) : undefined;
    if (token === undefined) return;
    request.open('GET', url);
    request.setRequestHeader('Authorization', `Bearer ${token}`);
    request.addEventListener('load', () => {
      if (isRefused(request.status)) refused = token;
    });
  };
}

/** A refused piece is asked for once more, then with a new token. */
const withNewToken = (usual: RetryConfig | null): RetryConfig | null =>
  usual && {
    ...usual,
    shouldRetry: (_config, count, _isTimeout, response, isUsual) =>
      isUsual || (count === 0 && isRefused(response?.code)),
  };

/** The server doesn't have it: asking again won't help. */
function isMissing({ response }: ErrorData): boolean {
  const status = response?.code ?? 0;
  return status >= 400 && status < 500 && !isRefused(status);
}

function failureOf(data: ErrorData): PlaybackFailure {
  if (data.type !== 'networkError') return 'broken';
  if (!hasNetworkConnection()) return 'noConnection';
  return isMissing(data) ? 'broken' : 'unreachable';
}

async function openStream(
  video: HTMLVideoElement,
  address: string,
  onFailure: HearFailure,
): Promise<Film> {
  const { default: Hls } = await import('hls.js/light');
  const patient = (name: 'manifestLoadPolicy' | 'playlistLoadPolicy' | 'fragLoadPolicy') => {
    const usual = Hls.DefaultConfig[name].default;
    return { default: { ...usual, errorRetry: withNewToken(usual.errorRetry) } };
  };
  const hls = new Hls({
    xhrSetup: askWithToken(),
    manifestLoadPolicy: patient('manifestLoadPolicy'),
    playlistLoadPolicy: patient('playlistLoadPolicy'),
    fragLoadPolicy: patient('fragLoadPolicy'),
    // An hour of film must not stay in memory.
    backBufferLength: 30,
    capLevelToPlayerSize: true,
    // Its worker would be a script that no page of ours may run.
    enableWorker: false,
  });
  let isDecoderNew = false;
  hls.on(Hls.Events.ERROR, (_name, data) => {
    // By itself it gives up on a missing piece after half a minute.
    const isHopeless = isMissing(data) && hls.levels.every(({ loadError }) => loadError > 0);
    if (isHopeless) hls.stopLoad();
    else if (!data.fatal) return;
    if (data.type === Hls.ErrorTypes.MEDIA_ERROR && !isDecoderNew) {
      isDecoderNew = true;
      hls.recoverMediaError();
    } else onFailure(failureOf(data), data.error);
  });
  hls.on(Hls.Events.FRAG_BUFFERED, () => (isDecoderNew = false));
  hls.loadSource(address);
  hls.attachMedia(video);
  return {
    retry() {
      if (hls.levels.length === 0) hls.loadSource(address);
      else if (video.error) hls.recoverMediaError();
      hls.startLoad();
    },
    close: () => hls.destroy(),
  };
}

/** Without media sources the browser asks by itself, and can't send a token. */
function openPlainly(video: HTMLVideoElement, address: string, onFailure: HearFailure): Film {
  const fail = () => {
    const isNetwork = video.error?.code === MediaError.MEDIA_ERR_NETWORK;
    const failure = isNetwork ? 'unreachable' : 'broken';
    onFailure(hasNetworkConnection() ? failure : 'noConnection', video.error);
  };
  video.addEventListener('error', fail);
  video.src = address;
  return {
    retry() {
      const { currentTime } = video;
      video.load();
      video.currentTime = currentTime;
    },
    close() {
      video.removeEventListener('error', fail);
      video.removeAttribute('src');
      video.load(); // else it goes on loading
    },
  };
}

export const openFilm = async (
  video: HTMLVideoElement,
  address: string,
  onFailure: HearFailure,
): Promise<Film> =>
  hasMediaSources() && !address.startsWith('blob:')
    ? openStream(video, address, onFailure)
    : openPlainly(video, address, onFailure);
