import { ScanFace } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { useFromStore } from '#store/appStore.ts';
import { clipsOfSet, selectFilms } from '../setClips.ts';
import css from './ClipCounts.module.css';

/** Keeps the place of the counts until they are known. */
export const ClipCountsToCome = () => <span className={css.toCome} />;

/** How many clips there are of some sets, and how much could be done better in them. */
export function ClipCounts({ sets = [] }: { readonly sets: readonly MovementSet[] | undefined }) {
  const films = useFromStore(selectFilms);
  const feedback = useFromStore((state) => state.feedbackBySetActivityId);
  const ids = sets.flatMap((set) => set.associatedSetActivityIds ?? []);
  const clips = ids.flatMap((id) => clipsOfSet(films, id)).length;
  const cues = ids.flatMap((id) => feedback.get(id) ?? []).length;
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
