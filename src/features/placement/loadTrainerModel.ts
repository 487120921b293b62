import { publicFileUrl } from '#api/hosts.ts';
import { days, inMilliseconds } from '#models/kernel/dateTime.ts';

const VALID_UNTIL = 'valid-until';

/** Loads the 3D model of the trainer. It is large, so it is cached for 30 days. */
export async function loadTrainerModel(): Promise<Blob> {
  const address = publicFileUrl('/model/wexal.glb');
  const cache = await globalThis.caches?.open('arCache');
  const kept = await cache?.match(address);
  if (kept && Number(kept.headers.get(VALID_UNTIL)) > Date.now()) return kept.blob();
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`Loading the 3D model failed with status ${answer.status}`);
  const model = await answer.blob();
  const headers = { [VALID_UNTIL]: String(Date.now() + inMilliseconds(days(30))) };
  await cache?.put(address, new Response(model, { headers })).catch(() => {}); // the storage may be full
  return model;
}
