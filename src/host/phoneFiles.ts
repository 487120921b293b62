import type { Unavailable } from './channel.ts';
import { hasNativeShell, hostChannel, unavailable } from './channel.ts';

const files = hostChannel('com.wexal.mobile/files');

const dataUrl = (content: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error!);
    reader.readAsDataURL(content);
  });

/** Saves a temporary file that the native shell and other apps can read, and returns its path. */
export async function phonePath(name: string, content: Blob): Promise<string | Unavailable> {
  if (!hasNativeShell()) return unavailable;
  const path = await files.call('writeTemporary', { name, data: await dataUrl(content) });
  if (path === unavailable || typeof path === 'string') return path;
  throw new Error('Unable to get temporary directory');
}
