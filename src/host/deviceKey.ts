import { hostChannel, unavailable } from './channel.ts';
import { hasLocalCloud } from './localCloud.ts';

const channel = hostChannel('com.wexal.mobile/device_key');

/**
 * Signs with the key that proves a genuine installation: HMAC-SHA256 in base64. The phone's shell
 * keeps that key, since everybody can read what ships with a page. For a browser only the local
 * cloud signs, with a key that no other cloud accepts.
 */
export async function signWithDeviceKey(kid: string, text: string): Promise<string | undefined> {
  const signature = await channel.call<string>('sign', { kid, text });
  if (signature !== unavailable) return signature;
  if (!hasLocalCloud()) return undefined;
  const body = JSON.stringify({ text });
  const response = await fetch('/cloud/auth0/device-signatures', { method: 'POST', body });
  return response.ok ? ((await response.json()) as string) : undefined;
}
