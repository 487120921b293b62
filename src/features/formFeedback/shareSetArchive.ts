/*
 * Loads the files of all clips of a set, packs them into one ZIP file, and shares it, or saves it
 * where sharing isn't possible. Each clip adds its film, and those from the front also add their
 * keypoints as CSV.
 */
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { canSharePictures, savePicture, shareFiles } from '#host/sharing.ts';
import type { ClipPart } from './clipFiles.ts';
import { loadClipFile } from './clipFiles.ts';
import type { RecordedClipSet } from './loadSetClipFeedback.ts';

const parts: readonly ClipPart[] = ['film', 'keypoints'];

/** Shares the files of a set as a ZIP file, for developers. */
export async function shareSetArchive(
  context: TaskContext,
  { clips, movement, history }: RecordedClipSet,
): Promise<void> {
  // There must be at least one clip, because the first one is read without a check.
  const { movementName = '', setNumber = 1 } = clips[0]!.metadata ?? {};
  // Keeps letters and digits of any script, and hyphens. Bench Press becomes BenchPress.
  const name = (movement?.name ?? movementName).replace(/[^\p{L}\p{N}-]/gu, '');
  const title = `${name}_set_${setNumber}_activity_${history.id}`;
  const content = await context.load(async () => {
    const downloads = clips.flatMap((clip) =>
      parts
        .filter((part) => part === 'film' || clip.view === 'front')
        .map(async (part) => {
          const input = await loadClipFile(clip, part);
          return { name: `${clip.view}.${part === 'film' ? 'mp4' : 'csv'}`, input };
        }),
    );
    // Waits for all downloads, so that one failure doesn't stop the archive. Failed files are left
    // out.
    const results = await Promise.allSettled(downloads);
    const { downloadZip } = await import('client-zip');
    const files = results.flatMap((one) => (one.status === 'fulfilled' ? [one.value] : []));
    return downloadZip(files).blob();
  });
  const file = { name: `${title}.zip`, title, content };
  if (canSharePictures()) await shareFiles([file]);
  else await savePicture(file);
}
