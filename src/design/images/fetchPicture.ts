import { requestDeviceToken } from '#api/request/deviceToken.ts';
import { sessionToken } from '#api/request/renewToken.ts';
import type { Size } from '#models/size.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';
import { assetImageUrl, assetRequestHeaders } from './assetRequest.ts';

const BOX = 'pictures';

/** A page that came without encryption has no place to keep them. */
const openBox = async () => globalThis.caches?.open(BOX);

onSessionEnd(() => void globalThis.caches?.delete(BOX));

async function download(url: string, size: Size, session: AbortSignal): Promise<Response> {
  const token = (await sessionToken()) ?? (await requestDeviceToken());
  if (token === undefined) throw new Error('No picture without a token');
  const headers = assetRequestHeaders(size, token);
  const response = await fetch(url, { headers, signal: session });
  if (!response.ok) throw new Error(`No picture: status ${response.status}`);
  return response;
}

/**
 * Gets a picture of the cloud. The member's token goes along, so the page can't just name its address.
 * It then stays on this phone until the member logs out.
 */
export async function fetchPicture(assetId: string, size: Size): Promise<Blob> {
  const session = currentSession();
  const url = assetImageUrl(assetId, size);
  const box = await openBox();
  const kept = await box?.match(url);
  if (kept) return kept.blob();
  const response = await download(url, size, session);
  const copy = response.clone();
  const picture = await response.blob();
  session.throwIfAborted();
  await box?.put(url, copy).catch(() => {}); // no room left: it is shown all the same
  return picture;
}
