import type { BarcodeDetector } from 'qr/decode.js';
import { sleep } from './timeouts.ts';

declare global {
  interface Window {
    readonly BarcodeDetector?: typeof BarcodeDetector;
  }
}

/** Returns the browser's QR code reader. If the browser has none, loads a library. */
async function makeReader(): Promise<BarcodeDetector> {
  const Native = window.BarcodeDetector;
  if ((await Native?.getSupportedFormats())?.includes('qr_code'))
    return new Native!({ formats: ['qr_code'] });
  const own = await import('qr/decode.js');
  return new own.BarcodeDetector();
}

const PAUSE_MS = 100;

/**
 * Shows the video of the back camera until it contains a QR code, and returns the text of the code.
 * Returns undefined if the signal is aborted before. Throws if there is no camera.
 */
export async function scanQrCode(
  video: HTMLVideoElement,
  until: AbortSignal,
): Promise<string | undefined> {
  const reader = await makeReader();
  const camera = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'environment' },
  });
  try {
    video.srcObject = camera;
    await video.play();
    while (!until.aborted) {
      const [code] = await reader.detect(video);
      if (code) return code.rawValue;
      await sleep(PAUSE_MS, until);
    }
    return undefined;
  } finally {
    for (const track of camera.getTracks()) track.stop();
  }
}
