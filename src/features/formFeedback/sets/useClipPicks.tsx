/*
 * Manages the selection of clips on a page about a movement, from the first button to the
 * deletion. The state `picked` decides everything: while it is undefined, a tap opens the feedback
 * of a set and only the start button is returned. Once it is a set, taps add or remove sets, and
 * the title and the other buttons are returned instead. Selection works by whole sets, but the
 * numbers shown to the member are clips.
 */
import { Trash2 } from 'lucide';
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { MovementSummary } from '#models/progress/movementStatistics.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { useFromStore } from '#store/appStore.ts';
import { confirmAndDeleteClips } from '../deleteClips.ts';
import { openSetFeedback } from '../openSetFeedback.ts';
import { filmedWorkoutProperties } from '../player/clipProperties.ts';
import { clipsOfSet, selectSetVideos } from '../setClips.ts';
import type { PickedSets } from './SetClipRow.tsx';
import css from './useClipPicks.module.css';

/**
 * Lets the member select and delete clips of a movement. Returns the buttons and the title for the
 * page.
 */
export function useClipPicks(
  history: WorkoutHistory | undefined,
  blocks: readonly MovementSummary[],
) {
  const [picked, pick] = useState<PickedSets>();
  const videos = useFromStore(selectSetVideos);
  // Collects the activity IDs of all sets in the blocks. An ID that occurs twice still counts
  // once, because `counts` is a map with the IDs as keys.
  const ids = blocks
    .flatMap(({ sets = [] }) => sets)
    .flatMap((set) => set.associatedSetActivityIds ?? []);
  /** Number of clips of each set that has any. */
  const counts = new Map(
    ids.map((id) => [id, clipsOfSet(videos, id).length] as const).filter(([, count]) => count > 0),
  );
  const stop = () => pick(undefined);
  // The handler is enabled only during a selection, and it does the same as the cancel button.
  useBackHandler(stop, picked !== undefined);

  const tapClips = (id: string): void => {
    if (!picked) {
      if (history) openSetFeedback(history.id, id);
      return;
    }
    // Changes a copy, because React ignores an update with the same object. `delete` returns false
    // if the ID wasn't selected, and then it is added.
    const next = new Set(picked);
    if (!next.delete(id)) next.add(id);
    pick(next);
  };
  // Starts from `counts`, so a selected set whose clips are gone from the store no longer counts.
  // Two selected sets with 2 and 1 clips give a `count` of 3.
  const chosen = new Map([...counts].filter(([id]) => picked?.has(id)));
  const count = [...chosen.values()].reduce((sum, one) => sum + one, 0);
  const [, remove] = useTask(async (context) => {
    const [first] = blocks;
    const deleted = await confirmAndDeleteClips(context, {
      counts: chosen,
      label: formFeedbackTexts.deleteXClips(count),
      properties: {
        ...(history && filmedWorkoutProperties(history)),
        movementName: first?.movementName,
        fromWhere: 'Movement Summary',
      },
    });
    // Without a result the selection stays as it was.
    if (!deleted) return;
    // Sets that couldn't be deleted stay selected, so that the member can try again. If a and b
    // were chosen and only a was deleted, b remains. If none are left, the selection ends.
    const left = [...chosen.keys()].filter((id) => !deleted.includes(id));
    pick(left.length > 0 ? new Set(left) : undefined);
  });

  if (!picked)
    return {
      picked,
      tapClips,
      /** The button that starts the selection. */
      begin: counts.size > 0 && (
        <div className={css.begin}>
          <AppButton
            label={`${formFeedbackTexts.deleteClips}...`}
            kind="text"
            size="medium"
            leadingIcon={<Icon of={Trash2} size={20} />}
            onTap={() => pick(new Set())}
          />
        </div>
      ),
    };
  // Comparing sizes is enough, since `chosen` is a subset of `counts`. With 2 of 3 sets chosen,
  // the button selects all, and with 3 of 3 it clears the selection but doesn't end it.
  const areAllPicked = chosen.size === counts.size;
  return {
    picked,
    tapClips,
    title: count > 0 ? formFeedbackTexts.numSelectedClips(count) : formFeedbackTexts.selectClips,
    leftAction: (
      <HeaderTextAction
        label={areAllPicked ? formFeedbackTexts.deselectAll : formFeedbackTexts.selectAll}
        onTap={() => pick(new Set(areAllPicked ? [] : counts.keys()))}
      />
    ),
    rightAction: <HeaderTextAction label={commonTexts.cancel} onTap={stop} />,
    bottom: count > 0 && (
      <AppButton
        label={formFeedbackTexts.deleteXClips(count)}
        kind="alert"
        minWidth={214}
        leadingIcon={<Icon of={Trash2} />}
        onTap={() => void remove()}
      />
    ),
  };
}
