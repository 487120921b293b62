import type { ErrorData, HlsConfig, RetryConfig } from 'hls.js';
import { serviceUrl } from '#api/hosts.ts';
import { sessionToken } from '#api/request/renewToken.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { hasMediaSources } from '#host/video.ts';
import type { PlaybackFailure } from '#models/player/playback.ts';

/**
 * A video that is loaded into a `<video>` element, from the URL of a playlist or from a local file.
 */
export interface VideoSource {
  /** Continues to load after an error. */
  readonly retry: () => void;
  readonly close: () => void;
}

type OnFailure = (failure: PlaybackFailure, error: unknown) => void;

const isOwnHost = (url: string): boolean =>
  new URL(url).origin === new URL(serviceUrl('wexal')).origin;

const isRefused = (status: number | undefined): boolean => status === 401 || status === 403;

/**
 * Returns a function that adds the member's token to requests for playlists and segments. Requests
 * a new token if the server rejects the current one.
 */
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

/**
 * Adds one retry for requests that the server rejected, because they are then sent with a new
 * token.
 */
const withNewToken = (defaultConfig: RetryConfig | null): RetryConfig | null =>
  defaultConfig && {
    ...defaultConfig,
    shouldRetry: (_config, count, _isTimeout, response, isUsual) =>
      isUsual || (count === 0 && isRefused(response?.code)),
  };

/** True if the server doesn't have the file, so a retry won't help. */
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
  url: string,
  onFailure: OnFailure,
): Promise<VideoSource> {
  const { default: Hls } = await import('hls.js/light');
  const patient = (name: 'manifestLoadPolicy' | 'playlistLoadPolicy' | 'fragLoadPolicy') => {
    const defaultConfig = Hls.DefaultConfig[name].default;
    return { default: { ...defaultConfig, errorRetry: withNewToken(defaultConfig.errorRetry) } };
  };
  const hls = new Hls({
    xhrSetup: askWithToken(),
    manifestLoadPolicy: patient('manifestLoadPolicy'),
    playlistLoadPolicy: patient('playlistLoadPolicy'),
    fragLoadPolicy: patient('fragLoadPolicy'),
    // Keep only 30 seconds of played video in memory.
    backBufferLength: 30,
    capLevelToPlayerSize: true,
    // The content security policy blocks the worker of this library.
    enableWorker: false,
  });
  let isDecoderNew = false;
  hls.on(Hls.Events.ERROR, (_name, data) => {
    // Stop immediately when a segment is missing. The library would try for half a minute.
    const isUnplayable = isMissing(data) && hls.levels.every(({ loadError }) => loadError > 0);
    if (isUnplayable) hls.stopLoad();
    else if (!data.fatal) return;
    if (data.type === Hls.ErrorTypes.MEDIA_ERROR && !isDecoderNew) {
      isDecoderNew = true;
      hls.recoverMediaError();
    } else onFailure(failureOf(data), data.error);
  });
  hls.on(Hls.Events.FRAG_BUFFERED, () => (isDecoderNew = false));
  hls.loadSource(url);
  hls.attachMedia(video);
  return {
    retry() {
      if (hls.levels.length === 0) hls.loadSource(url);
      else if (video.error) hls.recoverMediaError();
      hls.startLoad();
    },
    close: () => hls.destroy(),
  };
}

/**
 * Plays the URL with the browser's own loader, which can't send a token. For browsers without Media
 * Source Extensions, and for local files.
 */
function openDirectly(video: HTMLVideoElement, url: string, onFailure: OnFailure): VideoSource {
  const fail = () => {
    const isNetwork = video.error?.code === MediaError.MEDIA_ERR_NETWORK;
    const failure = isNetwork ? 'unreachable' : 'broken';
    onFailure(hasNetworkConnection() ? failure : 'noConnection', video.error);
  };
  video.addEventListener('error', fail);
  video.src = url;
  return {
    retry() {
      const { currentTime } = video;
      video.load();
      video.currentTime = currentTime;
    },
    close() {
      video.removeEventListener('error', fail);
      video.removeAttribute('src');
      video.load(); // stops the download
    },
  };
}

export const openVideoSource = async (
  video: HTMLVideoElement,
  url: string,
  onFailure: OnFailure,
): Promise<VideoSource> =>
  hasMediaSources() && !url.startsWith('blob:')
    ? openStream(video, url, onFailure)
    : openDirectly(video, url, onFailure);
