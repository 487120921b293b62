import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { assertSuccessOrNotFound, isSuccess } from '#api/request/response.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { namedLogger } from '#telemetry/logger.ts';
import type { ScanPhotos } from './takeScanPhotos.ts';

const log = namedLogger('BodygramCameraScreen');

const fileOf = (photo: Blob, name: string) => new File([photo], name, { type: 'image/jpeg' });

const scanIds = ({ bodyMeasurementUploads = [] }: AppState) =>
  bodyMeasurementUploads.map(({ id }) => id);

/** The ids of the scans that existed before the first try to upload these photos. */
const olderScans = new WeakMap<ScanPhotos, readonly string[]>();

/**
 * Uploads the photos of a scan, and reloads the list of scans, which then contains the new one. The
 * next try doesn't upload them again if only the response was lost.
 */
export async function uploadPhotos(userId: string, photos: ScanPhotos): Promise<void> {
  const params = { userId };
  const load = () => apiRequest(endpoints.bodyMeasurementImageUploads, { params });
  assertSuccessOrNotFound(await load()); // the member may have scanned with another phone
  const older = olderScans.get(photos) ?? selectFromStore(scanIds);
  olderScans.set(photos, older);
  const isSaved = (state: AppState) => scanIds(state).some((id) => !older.includes(id));
  if (selectFromStore(isSaved)) return;
  const { front, right } = photos;
  const files = { front: fileOf(front, 'front.jpeg'), right: fileOf(right, 'right.jpeg') };
  log.debug('Submit photos');
  const response = await apiPost(endpoints.bodyMeasurementImageUploads, { params, files });
  log.debug(isSuccess(response) ? 'Uploading is successful' : 'Error: uploading is failed');
  if (isSuccess(response)) await load();
  else await assertSaved(response, { load, isSaved });
}
