import { publicFileUrl } from '#api/hosts.ts';

const VALID_UNTIL = 'valid-until';
const THIRTY_DAYS_MS = 30 * 24 * 60 * 60 * 1_000;

/** Loads the 3D model of the trainer. It is large, so it is cached for 30 days. */
export async function loadTrainerModel(): Promise<Blob> {
  const address = publicFileUrl('/model/wexal.glb');
  const cache = await globalThis.caches?.open('arCache');
  const kept = await cache?.match(address);
  if (kept && Number(kept.headers.get(VALID_UNTIL)) > Date.now()) return kept.blob();
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`Loading the 3D model failed with status ${answer.status}`);
  const model = await answer.blob();
  const headers = { [VALID_UNTIL]: String(Date.now() + THIRTY_DAYS_MS) };
  await cache?.put(address, new Response(model, { headers })).catch(() => {}); // the storage may be full
  return model;
}
