/*
 * Counts the clips and coaching cues of some sets from the store and shows them in one line, or
 * nothing if there are none.
 */
import { ScanFace } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { useFromStore } from '#store/appStore.ts';
import { clipsOfSet, selectSetVideos } from '../setClips.ts';
import css from './ClipCounts.module.css';

/** Reserves the space for the counts while they are loading. */
export const ClipCountsToCome = () => <span className={css.toCome} />;

/** Shows the number of clips and coaching cues of some sets. */
export function ClipCounts({ sets = [] }: { readonly sets: readonly MovementSet[] | undefined }) {
  const videos = useFromStore(selectSetVideos);
  const feedback = useFromStore((state) => state.feedbackBySetActivityId);
  // A movement set can stand for several set activities, or for none yet, which adds nothing.
  const ids = sets.flatMap((set) => set.associatedSetActivityIds ?? []);
  // Flattening adds up the clips: ids with 2, 0 and 1 clips give 3.
  const clips = ids.flatMap((id) => clipsOfSet(videos, id)).length;
  const cues = ids.flatMap((id) => feedback.get(id) ?? []).length;
  // From here on at least one count is positive, and the bullet appears only between two.
  if (clips === 0 && cues === 0) return undefined;
  return (
    <span className={css.counts}>
      {clips > 0 && (
        <>
          <Icon of={ScanFace} size={16} />
          {formFeedbackTexts.clips(clips)}
        </>
      )}
      {clips > 0 && cues > 0 && ' • '}
      {cues > 0 && <span className={css.cues}>{formFeedbackTexts.coachingCues(cues)}</span>}
    </span>
  );
}
