import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import type { ScanPhotos } from './takeScanPhotos.ts';

const fileOf = (photo: Blob, name: string) => new File([photo], name, { type: 'image/jpeg' });

/** Sends a scan, and reads the list on which it now waits for its results. */
export async function uploadPhotos(userId: string, { front, right }: ScanPhotos): Promise<void> {
  const params = { userId };
  const files = { front: fileOf(front, 'front.jpeg'), right: fileOf(right, 'right.jpeg') };
  succeeded(await apiPost(endpoints.bodyMeasurementImageUploads, { params, files }));
  await apiRequest(endpoints.bodyMeasurementImageUploads, { params });
}
