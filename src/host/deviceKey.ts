import { hostChannel, unavailable } from './channel.ts';
import { hasMockServer } from './mockServer.ts';

const channel = hostChannel('com.wexal.mobile/device_key');

/**
 * Signs a text with the key that proves a genuine installation, and returns the signature
 * (HMAC-SHA256 in base64). The native shell keeps the key, because a key in a web page would be
 * public. In a browser, only the mock server signs, with a key that real servers reject.
 */
export async function signWithDeviceKey(kid: string, text: string): Promise<string | undefined> {
  const signature = await channel.call<string>('sign', { kid, text });
  if (signature !== unavailable) return signature;
  if (!hasMockServer()) return undefined;
  const body = JSON.stringify({ text });
  const response = await fetch('/cloud/auth0/device-signatures', { method: 'POST', body });
  return response.ok ? ((await response.json()) as string) : undefined;
}
