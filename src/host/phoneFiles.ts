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

/** Puts a file where the shell and the phone's other apps can read it, and tells its path there. */
export async function phonePath(name: string, content: Blob): Promise<string | Unavailable> {
  if (!hasNativeShell()) return unavailable;
  const path = await files.call('writeTemporary', { name, data: await dataUrl(content) });
  if (path === unavailable || typeof path === 'string') return path;
  throw new Error('Unable to get temporary directory');
}
