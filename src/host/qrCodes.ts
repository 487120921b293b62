import type { BarcodeDetector } from 'qr/decode.js';
import { wait } from './wait.ts';

declare global {
  interface Window {
    readonly BarcodeDetector?: typeof BarcodeDetector;
  }
}

/** The browser's own reader where it has one; else ours, which comes only then. */
async function makeReader(): Promise<BarcodeDetector> {
  const Native = window.BarcodeDetector;
  if ((await Native?.getSupportedFormats())?.includes('qr_code'))
    return new Native!({ formats: ['qr_code'] });
  const own = await import('qr/decode.js');
  return new own.BarcodeDetector();
}

const PAUSE_MS = 100;

/**
 * Shows what the back camera sees until a QR code comes into sight, and gives its text; nothing if it
 * is given up before. Fails without a camera.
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
      await wait(PAUSE_MS, until);
    }
    return undefined;
  } finally {
    for (const track of camera.getTracks()) track.stop();
  }
}
