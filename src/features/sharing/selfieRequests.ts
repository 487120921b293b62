import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost, apiRequest } from '#api/request/apiRequest.ts';
import type { Saved } from '#api/request/response.ts';
import { assertSuccess, isSuccess } from '#api/request/response.ts';
import { timeZone } from '#host/timeZone.ts';
import { textAt } from '#models/kernel/json.ts';
import { SELFIE_ACHIEVEMENT } from '#models/progress/achievementIds.ts';
import type { Selfie } from '#models/social/sharing.ts';
import { onSessionEnd } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

let deletion: Promise<unknown> | undefined;
onSessionEnd(() => (deletion = undefined));

/** Loads the ids of the photos from the trainer. Waits for a pending deletion first. */
async function loadSelfieUploads(userId: string): Promise<readonly string[]> {
  await deletion;
  const { body } = assertSuccess(await apiRequest(endpoints.selfieUploads, { params: { userId } }));
  return Array.isArray(body) ? body.flatMap((upload) => textAt(upload, 'id') ?? []) : [];
}

async function loadSelfie(userId: string, uploadId: string): Promise<Selfie | undefined> {
  const response = await apiRequest(endpoints.selfieImage, { params: { userId, uploadId } });
  if (!isSuccess(response) || !response.bodyBytes?.byteLength) return undefined;
  logAnalyticsEvent('contentDownloaded', { downloadedItem: 'Selfie' });
  const photo = new Blob([response.bodyBytes], {
    type: response.headers['content-type'] ?? 'image/png',
  });
  return { photo, uploadId };
}

/** Loads the photos from the trainer, the oldest first. Leaves out those that fail to load. */
export async function loadSelfies(userId: string): Promise<readonly Selfie[]> {
  const uploads = await loadSelfieUploads(userId);
  const selfies = await Promise.all(uploads.map((uploadId) => loadSelfie(userId, uploadId)));
  return selfies.filter((selfie) => selfie !== undefined);
}

/** Deletes the photos that the member has seen. Later ones stay on the server. */
export function deleteSelfies(userId: string, selfies: readonly Selfie[]): void {
  const ids = selfies.flatMap(({ uploadId }) => uploadId ?? []);
  if (ids.length > 0)
    deletion = apiDelete(endpoints.selfieUploads, { params: { userId }, query: { ids } });
}

/** Gives the member the achievement for sharing a photo. */
export async function awardSelfieAchievement(userId: string): Promise<Saved> {
  const params = { userId };
  const request = { achievementId: SELFIE_ACHIEVEMENT, timezone: timeZone() };
  const body = { requests: [request] };
  const response = await apiPost(endpoints.batchAchievements, { params, body });
  if (isSuccess(response)) await apiRequest(endpoints.userAchievements, { params });
  return response;
}
