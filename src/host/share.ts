import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/share');

interface SharedFile {
  readonly title: string;
  /** Where the shell finds it. */
  readonly fileName: string;
  readonly mimeType: string;
}

/** Lets the member send a file of the shell's to somebody. */
export const shareHostFile = (file: SharedFile) =>
  channel.call('file', { ...file, text: '', rect: null });
