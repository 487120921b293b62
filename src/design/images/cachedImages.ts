import { requestDeviceToken } from '#api/request/deviceToken.ts';
import { isFromGateway } from '#api/request/isFromGateway.ts';
import { sessionToken } from '#api/request/renewToken.ts';
import { startTimeout } from '#api/request/requestTimeout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { cacheImage, readCachedImage } from './imageCache.ts';
import type { ImageSpec } from './imageSpec.ts';
import { assetImageUrl, assetRequestHeaders } from './imageSpec.ts';
import { limitConcurrency } from './limitConcurrency.ts';
import { readImage } from './readImage.ts';

const A_WEEK_SECONDS = 7 * 24 * 3_600;

const log = namedLogger('WexalDefaultCacheManager');

type Reason = 'refused' | 'missing' | 'unreadable' | 'busy';

/** Thrown if the server has responded, but without a usable image. */
export class NoImageError extends Error {
  override readonly name = 'NoImageError';
  readonly reason: Reason;
  constructor(reason: Reason) {
    super(`The picture is ${reason}`);
    this.reason = reason;
  }
}

function reasonOf(status: number): Reason {
  if (status === 401 || status === 403) return 'refused';
  return status >= 500 ? 'busy' : 'missing';
}

/** Returns the member's session token, or the device token before the sign-in. */
const currentImageToken = (refused?: string): Promise<string | undefined> =>
  selectFromStore((state) => state.secureStorage.token) === undefined
    ? requestDeviceToken()
    : sessionToken(refused);

async function fetchImage(
  spec: ImageSpec,
  signal: AbortSignal,
  refused?: string,
): Promise<Response> {
  const token = await currentImageToken(refused);
  if (token === undefined) throw new Error('No session token for the image request');
  const response = await fetch(assetImageUrl(spec), {
    headers: assetRequestHeaders(spec, token),
    cache: 'no-store', // the browser's own cache would still contain the image after log-out
    signal,
  });
  if (response.ok) return response;
  const { status: statusCode } = response;
  if (isFromGateway({ statusCode, body: await response.text() })) throw new NoImageError('busy');
  const reason = reasonOf(statusCode);
  if (reason === 'refused' && refused === undefined) return fetchImage(spec, signal, token);
  throw new NoImageError(reason);
}

async function downloadImage(spec: ImageSpec, signal: AbortSignal): Promise<HTMLImageElement> {
  const session = currentSession();
  const response = await fetchImage(spec, signal);
  const maxAge = /max-age=(\d+)/.exec(response.headers.get('Cache-Control') ?? '')?.[1];
  const { file, image } = await readImage(await response.blob(), spec).catch(() => {
    throw new NoImageError('unreadable');
  });
  if (!session.aborted)
    await cacheImage(assetImageUrl(spec), file, Number(maxAge ?? A_WEEK_SECONDS)).catch(() => {}); // if the storage is full, the image is shown anyway
  return image;
}

/** Downloads an image when a slot is free, unless it was canceled while it waited. */
const downloadInTurn = (spec: ImageSpec, signal: AbortSignal): Promise<HTMLImageElement> =>
  limitConcurrency(async () => {
    signal.throwIfAborted();
    const timeout = startTimeout(undefined, signal);
    return downloadImage(spec, timeout.signal).finally(timeout.stop);
  });

async function refreshCachedImage(spec: ImageSpec): Promise<void> {
  try {
    const { src } = await downloadInTurn(spec, currentSession());
    URL.revokeObjectURL(src);
  } catch (error) {
    log.info('Error updating cached image', error);
    if (error instanceof NoImageError && error.reason !== 'refused') reportCaughtError(error);
  }
}

/**
 * Loads an image from the server, which needs the member's token. The returned image has a `blob:`
 * URL as its `src`. A cached image is returned immediately; if it is outdated, the new version is
 * downloaded for the next time.
 */
export async function loadCachedImage(
  spec: ImageSpec,
  signal: AbortSignal,
): Promise<HTMLImageElement> {
  const kept = await readCachedImage(assetImageUrl(spec));
  if (kept?.isOutdated) void refreshCachedImage(spec);
  const read = kept && (await readImage(kept.file, spec).catch(() => undefined)); // the file may be damaged
  return read?.image ?? downloadInTurn(spec, signal);
}
