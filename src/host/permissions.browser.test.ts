import { expect, test, vi } from 'vitest';
import { permissionStatus, requestPermissionStatus } from './permissions.ts';

test('requestPermissionStatus tells a permanent denial from one that can be requested again', async () => {
  const refuse = vi
    .spyOn(navigator.mediaDevices, 'getUserMedia')
    .mockRejectedValue(new DOMException('Refused', 'NotAllowedError'));
  const remember = (state: PermissionState) =>
    vi.spyOn(navigator.permissions, 'query').mockResolvedValue({ state } as PermissionStatus);
  remember('prompt');
  expect(await requestPermissionStatus('camera')).toBe('denied');
  remember('denied');
  expect(await requestPermissionStatus('camera')).toBe('permanentlyDenied');
  refuse.mockClear();
  expect(await permissionStatus('camera')).toBe('permanentlyDenied');
  expect(refuse).not.toHaveBeenCalled();
});

test('a denial is permanent in a web view that does not remember permissions', async () => {
  vi.spyOn(navigator, 'permissions', 'get').mockReturnValue(undefined as never);
  expect(await permissionStatus('camera')).toBe('denied');
  const refusal = new DOMException('Refused', 'NotAllowedError');
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(refusal);
  expect(await requestPermissionStatus('camera')).toBe('permanentlyDenied');
});

test('a permission request closes the camera again, and a feature that the browser lacks is denied', async () => {
  const ask = vi.spyOn(navigator.mediaDevices, 'getUserMedia');
  expect(await requestPermissionStatus('camera')).toBe('granted');
  const stream = await (ask.mock.results[0]!.value as Promise<MediaStream>);
  expect(stream.getTracks().map(({ readyState }) => readyState)).toEqual(['ended']);
  expect(await requestPermissionStatus('contacts')).toBe('denied');
});
