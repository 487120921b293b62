import { randomUuid } from '#models/kernel/uuid.ts';
import type { Unavailable } from './channel.ts';
import { hasNativeShell, hostChannel, unavailable } from './channel.ts';
import { phonePath } from './phoneFiles.ts';

const photos = hostChannel('com.wexal.mobile/photos');
const sheet = hostChannel('com.wexal.mobile/share');
const stories = hostChannel('com.wexal.mobile/share_stories');

export type StoryApp = 'instagram' | 'facebook';

export interface SharedFile {
  readonly name: string;
  readonly title: string;
  readonly content: Blob;
}

/** The result of sharing. `destination` is the selected app, if the phone reports it. */
export interface ShareResult {
  readonly success: boolean;
  readonly destination?: string | null;
}

const asFile = ({ name, content }: SharedFile): File =>
  new File([content], name, { type: content.type });

/** Errors of the browser's share sheet when the member cancels it, and when it is already open. */
const cancelErrors = ['AbortError', 'InvalidStateError'];

async function openBrowserSheet(data: ShareData): Promise<ShareResult> {
  try {
    await navigator.share(data);
    return { success: true };
  } catch (error) {
    if (error instanceof DOMException && cancelErrors.includes(error.name))
      return { success: false };
    throw error;
  }
}

/** True if images can be shared. Many desktop browsers have no share sheet for them. */
export const canSharePictures = (): boolean => {
  const sample = new File([], 'image.png', { type: 'image/png' });
  return hasNativeShell() || Boolean(navigator.canShare?.({ files: [sample] }));
};

/** A file that the native shell can read. */
interface HostFile {
  readonly title: string;
  /** The path of the file on the phone. */
  readonly fileName: string;
  readonly mimeType: string;
}

/**
 * Returns the position and size of the element next to which large screens show the share sheet.
 * Defaults to the corner of the screen.
 */
function positionOf(anchor: Element | null | undefined): readonly number[] {
  if (!anchor) return [0, 0, 1, 1];
  const { left, top, width, height } = anchor.getBoundingClientRect();
  return [left, top, width, height];
}

/** Opens the phone's share sheet for a file that the native shell can read. */
export const shareHostFile = (
  file: HostFile,
  anchor?: Element | null,
): Promise<ShareResult | Unavailable> =>
  sheet.call<ShareResult>('file', { ...file, text: '', rect: positionOf(anchor) });

/**
 * Opens the phone's share sheet for files that the page has created. They must have the same type.
 */
async function shareOnPhone(
  files: readonly SharedFile[],
  anchor?: Element | null,
): Promise<ShareResult | Unavailable> {
  const fileNames: string[] = [];
  for (const { name, content } of files) {
    const path = await phonePath(name, content);
    if (path === unavailable) return unavailable;
    fileNames.push(path);
  }
  const { title, content } = files[0]!;
  const shared = { title, mimeType: content.type };
  if (files.length > 1) {
    const together = { ...shared, fileNames, rect: positionOf(anchor) };
    const result = await sheet.call<ShareResult>('files', together);
    if (result !== unavailable) return result;
  }
  // Share the files one by one: a single file, or several if the native shell can't share them
  // together. If the member cancels one, the result is a failure.
  let result: ShareResult | Unavailable = unavailable;
  for (const fileName of fileNames) {
    result = await shareHostFile({ ...shared, fileName }, anchor);
    if (result === unavailable || !result.success) break;
  }
  return result;
}

async function shareInBrowser(files: readonly SharedFile[]): Promise<ShareResult> {
  const data = { files: files.map(asFile), title: files[0]!.title };
  if ('share' in navigator && navigator.canShare?.(data) !== false) return openBrowserSheet(data);
  for (const file of files) await download(file); // no share sheet for these files
  return { success: true };
}

/** Opens a share sheet with all files. Browsers that can't share them download them. */
export async function shareFiles(
  files: readonly SharedFile[],
  anchor?: Element | null,
): Promise<ShareResult> {
  const result = await shareOnPhone(files, anchor);
  return result === unavailable ? shareInBrowser(files) : result;
}

/** True if there is a share sheet for links. */
export const canShareLinks = (): boolean => hasNativeShell() || 'share' in navigator;

/** Opens the share sheet for a link. If there is none, copies the link to the clipboard. */
export async function shareLink(url: string, title: string): Promise<ShareResult> {
  // Show the share sheet next to the tapped button, which has the focus. Some browsers don't focus
  // buttons: the active element is then the whole page.
  const rect = positionOf(document.activeElement);
  const result = await sheet.call<ShareResult>('text', { title, text: url, rect });
  if (result !== unavailable) return result;
  if ('share' in navigator) return openBrowserSheet({ url, title });
  await copyText(url);
  return { success: true, destination: 'clipboard' };
}

/** Returns the installed apps to which stories can be shared. */
export async function checkStoryApps(): Promise<readonly StoryApp[]> {
  const installed = await stories.call<Partial<Record<StoryApp, boolean>>>('checkApps');
  if (installed === unavailable) return [];
  return (['instagram', 'facebook'] as const).filter((app) => installed[app]);
}

/** Opens an app with the image as the background of a new story. */
export async function shareStory(app: StoryApp, picture: Blob): Promise<void> {
  const photo = await phonePath(`${randomUuid()}.png`, picture);
  const story = { sticker: null, background: { type: 'photo', photo } };
  if (photo === unavailable || (await stories.call(`${app}Story`, story)) === unavailable)
    throw new Error('This phone cannot share stories');
}

/** Resolves when the next download can start. */
async function download({ name, content }: SharedFile): Promise<void> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000); // some browsers read the file later
  // Safari cancels a download if another one follows immediately.
  await new Promise((resolve) => setTimeout(resolve, 300));
}

/** Saves an image or a video in the phone's photos. Browsers download it instead. */
export async function savePicture(file: SharedFile): Promise<void> {
  const path = await phonePath(file.name, file.content);
  const saved =
    path === unavailable ? path : await photos.call<{ isSuccess?: boolean }>('save', { path });
  if (saved === unavailable) await download(file);
  else if (saved.isSuccess !== true) throw new Error('The file was not saved');
}

export const copyPicture = (picture: Blob): Promise<void> =>
  navigator.clipboard.write([new ClipboardItem({ [picture.type]: picture })]);

export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text);
