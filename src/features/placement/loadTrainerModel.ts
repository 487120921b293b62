import { publicFileUrl } from '#api/hosts.ts';
import { days, inMilliseconds } from '#models/kernel/dateTime.ts';

const VALID_UNTIL = 'valid-until';

/** Loads the 3D model of the trainer. It is large, so it is cached for 30 days. */
export async function loadTrainerModel(): Promise<Blob> {
  const url = publicFileUrl('/model/wexal.glb');
  const cache = await globalThis.caches?.open('arCache');
  const cached = await cache?.match(url);
  if (cached && Number(cached.headers.get(VALID_UNTIL)) > Date.now()) return cached.blob();
  const response = await fetch(url);
  if (!response.ok) throw new Error(`Loading the 3D model failed with status ${response.status}`);
  const model = await response.blob();
  const headers = { [VALID_UNTIL]: String(Date.now() + inMilliseconds(days(30))) };
  await cache?.put(url, new Response(model, { headers })).catch(() => {}); // the storage may be full
  return model;
}
