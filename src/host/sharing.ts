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

/** Whether something was shared, and with which app, if the phone says so. */
export interface ShareAnswer {
  readonly success: boolean;
  readonly destination?: string | null;
}

const asFile = ({ name, content }: SharedFile): File =>
  new File([content], name, { type: content.type });

/** Errors of the browser's share sheet if the member cancels it, and if it is already open. */
const notShared = ['AbortError', 'InvalidStateError'];

async function openBrowserSheet(data: ShareData): Promise<ShareAnswer> {
  try {
    await navigator.share(data);
    return { success: true };
  } catch (error) {
    if (error instanceof DOMException && notShared.includes(error.name)) return { success: false };
    throw error;
  }
}

/** Whether there is a share sheet that takes a picture; many browsers on a computer have none. */
export const canSharePictures = (): boolean => {
  const sample = new File([], 'image.png', { type: 'image/png' });
  return hasNativeShell() || Boolean(navigator.canShare?.({ files: [sample] }));
};

/** A file that the shell has. */
interface HostFile {
  readonly title: string;
  /** Where the shell finds it. */
  readonly fileName: string;
  readonly mimeType: string;
}

/** On a large screen the sheet stands beside what was tapped, or in the corner. */
function placeOf(anchor: Element | null | undefined): readonly number[] {
  if (!anchor) return [0, 0, 1, 1];
  const { left, top, width, height } = anchor.getBoundingClientRect();
  return [left, top, width, height];
}

/** Opens the phone's own share sheet. */
export const shareHostFile = (
  file: HostFile,
  anchor?: Element | null,
): Promise<ShareAnswer | Unavailable> =>
  sheet.call<ShareAnswer>('file', { ...file, text: '', rect: placeOf(anchor) });

/** The same with files that the page has, all of one kind. */
async function shareOnPhone(
  files: readonly SharedFile[],
  anchor?: Element | null,
): Promise<ShareAnswer | Unavailable> {
  const fileNames: string[] = [];
  for (const { name, content } of files) {
    const path = await phonePath(name, content);
    if (path === unavailable) return unavailable;
    fileNames.push(path);
  }
  const { title, content } = files[0]!;
  const shared = { title, mimeType: content.type };
  if (files.length > 1) {
    const together = { ...shared, fileNames, rect: placeOf(anchor) };
    const answer = await sheet.call<ShareAnswer>('files', together);
    if (answer !== unavailable) return answer;
  }
  // Also for a shell that takes one at a time: nothing counts as shared if the member cancels one.
  let last: ShareAnswer | Unavailable = unavailable;
  for (const fileName of fileNames) {
    last = await shareHostFile({ ...shared, fileName }, anchor);
    if (last === unavailable || !last.success) break;
  }
  return last;
}

function shareInBrowser(files: readonly SharedFile[]): Promise<ShareAnswer> {
  const data = { files: files.map(asFile), title: files[0]!.title };
  if ('share' in navigator && navigator.canShare?.(data) !== false) return openBrowserSheet(data);
  files.forEach(download); // there is no sheet, or none that takes such files
  return Promise.resolve({ success: true });
}

/** Opens one share sheet with all the files. */
export async function shareFiles(
  files: readonly SharedFile[],
  anchor?: Element | null,
): Promise<ShareAnswer> {
  const answer = await shareOnPhone(files, anchor);
  return answer === unavailable ? shareInBrowser(files) : answer;
}

/** Whether there is a share sheet that takes a link. */
export const canShareLinks = (): boolean => hasNativeShell() || 'share' in navigator;

/** Opens the share sheet with a link. Where there is none, the member can paste it. */
export async function shareLink(url: string, title: string): Promise<ShareAnswer> {
  // The tapped button has the focus; where buttons get none, the page stands for it.
  const rect = placeOf(document.activeElement);
  const answer = await sheet.call<ShareAnswer>('text', { title, text: url, rect });
  if (answer !== unavailable) return answer;
  if ('share' in navigator) return openBrowserSheet({ url, title });
  await copyText(url);
  return { success: true, destination: 'clipboard' };
}

/** Which of the apps with stories the phone has. */
export async function checkStoryApps(): Promise<readonly StoryApp[]> {
  const found = await stories.call<Partial<Record<StoryApp, boolean>>>('checkApps');
  if (found === unavailable) return [];
  return (['instagram', 'facebook'] as const).filter((app) => found[app]);
}

/** Hands a picture to an app, as the ground of a new story. */
export async function shareStory(app: StoryApp, picture: Blob): Promise<void> {
  const photo = await phonePath(`${crypto.randomUUID()}.png`, picture);
  const story = { sticker: null, background: { type: 'photo', photo } };
  if (photo === unavailable || (await stories.call(`${app}Story`, story)) === unavailable)
    throw new Error('This phone shares no stories');
}

function download({ name, content }: SharedFile): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000); // some browsers only begin to read it
}

/** Puts a picture or a film among the phone's photos; a browser asks where, or has a folder for it. */
export async function savePicture(file: SharedFile): Promise<void> {
  const path = await phonePath(file.name, file.content);
  const saved =
    path === unavailable ? path : await photos.call<{ isSuccess?: boolean }>('save', { path });
  if (saved === unavailable) download(file);
  else if (saved.isSuccess !== true) throw new Error('The file was not saved');
}

export const copyPicture = (picture: Blob): Promise<void> =>
  navigator.clipboard.write([new ClipboardItem({ [picture.type]: picture })]);

export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text);
