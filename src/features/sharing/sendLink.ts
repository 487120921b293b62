/*
 * Hands a link to the host's share sheet or clipboard, and lets a failed host call reject to the
 * caller before any message appears.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { copyText, shareLink } from '#host/sharing.ts';
import { sharingTexts } from '#l10n/sharing.ts';

/** Opens the share sheet for a link. */
export async function sendLink(link: string, title: string): Promise<void> {
  await shareLink(link, title);
}

export async function copyLink(context: TaskContext, link: string): Promise<void> {
  await copyText(link);
  context.showSnackBar(sharingTexts.linkCopied);
}
