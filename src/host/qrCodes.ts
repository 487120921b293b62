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
  const library = await import('qr/decode.js');
  return new library.BarcodeDetector();
}

const PAUSE_MS = 100;

/**
 * Shows the video of the back camera until it contains a QR code, and returns the text of the code.
 * Returns undefined if the signal is aborted before. Throws if there is no camera.
 */
export async function scanQrCode(
  video: HTMLVideoElement,
  signal: AbortSignal,
): Promise<string | undefined> {
  const reader = await makeReader();
  const camera = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: 'environment' },
  });
  try {
    video.srcObject = camera;
    await video.play();
    while (!signal.aborted) {
      const [code] = await reader.detect(video);
      if (code) return code.rawValue;
      await sleep(PAUSE_MS, signal);
    }
    return undefined;
  } finally {
    for (const track of camera.getTracks()) track.stop();
  }
}
