/*
 * Runs the scanner page in a real browser with a canvas in place of the camera, once with a
 * readable code and once with no camera at all.
 */
import { render } from '@testing-library/react';
import encodeQR from 'qr';
import { expect, test, vi } from 'vitest';
import { QrCameraPage } from './QrCameraPage.tsx';

/** Simulates a camera that films a QR code with this text. */
function holdBeforeCamera(text: string): MediaStream {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 400;
  const pen = canvas.getContext('2d')!;
  const dots = encodeQR(text, 'raw', { border: 4 });
  const paint = () => {
    pen.fillStyle = '#fff';
    pen.fillRect(0, 0, 400, 400);
    pen.fillStyle = '#000';
    // Each module is 10 pixels wide, so a code fits the canvas up to 40 modules a side, including
    // the border of 4 on each edge. A longer text could need more and would be cut off.
    dots.forEach((row, y) =>
      row.forEach((isDark, x) => isDark && pen.fillRect(x * 10, y * 10, 10, 10)),
    );
  };
  paint();
  // A canvas stream delivers a new frame only when the canvas is painted, so a single painting
  // could be over before the page starts to read.
  setInterval(paint, 50);
  const camera = canvas.captureStream();
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValue(camera);
  return camera;
}

test('QrCameraPage reads the QR code of a trainer, and closes the camera', async () => {
  const camera = holdBeforeCamera('token=abc');
  const close = vi.fn<(scan?: unknown) => void>();
  render(<QrCameraPage close={close} />);
  await expect.poll(() => close.mock.calls).toEqual([[{ text: 'token=abc' }]]);
  // A track that is still 'live' would mean that the page left the camera on.
  expect(camera.getTracks().map(({ readyState }) => readyState)).toEqual(['ended']);
});

test('QrCameraPage shows a message when there is no camera', async () => {
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('none'));
  const { findByRole } = render(<QrCameraPage close={() => {}} />);
  expect((await findByRole('alert')).textContent).toMatch(/camera access/);
});
