import { useEffect, useRef, useState } from 'react';
import { useFirstHint } from '#design/layer/useFirstHint.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import type { SetClip } from './setClips.ts';
import { hasViewedClips, markClipsViewed } from './viewedWorkouts.ts';

type Clips = readonly SetClip[] | undefined;

/** Draws attention to new clips of a workout, by a dot and a tooltip on their tab. */
export function useClipNews({ id }: WorkoutHistory, clips: Clips) {
  const [isViewed, setViewed] = useState(() => hasViewedClips(id));
  const isKnown = useFromStore((state) => state.userSettings?.hasSeenLumeroMovementsTabToolTip);
  const isNew = !isViewed && clips !== undefined && clips.length > 0;
  const hint = isNew
    ? {
        text: isKnown
          ? formFeedbackTexts.lumeroMovementsTabClipsTooltip
          : formFeedbackTexts.lumeroMovementsTabTooltip,
        // The tooltip is narrow, so that the main number in the center stays visible.
        maxWidthPercent: 43,
        align: 'left' as const,
        onShown: () => !isKnown && void saveSeenFlag('hasSeenLumeroMovementsTabToolTip'),
      }
    : undefined;
  const markViewed = () => {
    if (!isNew) return;
    markClipsViewed(id);
    setViewed(true);
  };
  return { hint, isNew, markViewed };
}

/** Shows a tooltip once that explains how to open the clips of a movement. */
export function useClipsHint(clips: Clips) {
  const movements = useRef<HTMLDivElement>(null);
  const firstRow = useRef<Element>(null);
  useEffect(() => {
    firstRow.current = movements.current?.querySelector('button') ?? null;
  });
  const isKnown = useFromStore((state) => state.userSettings?.hasSeenLumeroClipsToolTip);
  const isDue = !isKnown && clips !== undefined && clips.length > 0;
  useFirstHint(
    firstRow,
    isDue
      ? {
          text: formFeedbackTexts.lumeroClipsTooltip,
          maxWidthPercent: 66,
          side: 'above',
          align: 'middle',
          onShown: () => void saveSeenFlag('hasSeenLumeroClipsToolTip'),
        }
      : undefined,
  );
  return movements;
}
