/*
 * Lets a goal be picked and its weekly progress tile be fed with typed numbers. The page starts
 * the load of the catalogue but reads the goals from the store, filters out those without
 * measurable progress and hands the rest to the playground. That keeps what was picked and typed
 * in local state, and derives the tile's numbers anew on each render.
 */
import { useState } from 'react';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { ValuePicker } from '#design/fields/ValuePicker.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { CheckboxRow } from '#design/rows/CheckboxRow.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { loadGoalCatalogue } from '#features/goals/saveGoals.ts';
import { WeeklyGoalProgress } from '#features/home/tiles/WeeklyGoalProgress.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './Playground.module.css';

/** Ids of the goals that have no measurable progress. */
const withoutProgress = new Set([
  '8b6b9aae-a5a9-4931-96a1-5add13d21b72',
  'b27138bc-0624-4abb-babf-9b4be911dd5b',
  '7db1553d-49f8-4768-a0d5-b4be410a3ff5',
]);

/**
 * Takes digits and nothing else: '50000' gives 50000, while '', '-5', '1.5' and ' 7' all give 0. A
 * half-typed or emptied field therefore never turns into NaN on its way to the tile.
 */
const countIn = (typed: string): number => (/^\d+$/.test(typed) ? Number(typed) : 0);

function Playground({ goals }: { readonly goals: readonly Goal[] }) {
  // A place in `goals`, not an id, so it would point to another goal if the list changed its
  // order.
  const [chosen, choose] = useState(0);
  // Kept as text, so that the field can be empty or hold something unfinished while typing;
  // `countIn` makes the number at render.
  const [progress, setProgress] = useState('50000');
  const [target, setTarget] = useState('31250');
  const [isAnimated, setAnimated] = useState(false);
  // Undefined when the list is empty or shorter than the index, which is why the tile is guarded
  // below while the fields stay usable.
  const goal = goals[chosen];
  // Both ends get the same number, so '31250' makes a range from 31250 to 31250: one exact target.
  const range = { lowRange: countIn(target), highRange: countIn(target) };
  const week = { score: countIn(progress), range, change: undefined };
  return (
    <div className={css.settings}>
      {goal && (
        <WeeklyGoalProgress goal={goal} kind="focusArea" week={week} isCurrent={isAnimated} />
      )}
      <CheckboxRow label="Animated" value={isAnimated} onChange={setAnimated} />
      <ValuePicker
        label="Training effect goal"
        options={goals.map(({ name }) => name)}
        index={chosen}
        onChange={choose}
      />
      <div className={css.pair}>
        <AppTextField
          label={commonTexts.progress}
          value={progress}
          onChange={setProgress}
          inputMode="numeric"
        />
        <AppTextField label="Goal" value={target} onChange={setTarget} inputMode="numeric" />
      </div>
    </div>
  );
}

/** Shows the weekly progress of any goal, for any numbers. */
export function GoalProgressPage() {
  // The load carries the state of the request, the store carries its result. `AsyncContent` brings
  // the two together, and the default of `[]` covers a catalogue that has no goals in it.
  const load = useLoad(loadGoalCatalogue);
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  return (
    <PageScaffold title="TEG Progress">
      <AsyncContent load={load} value={catalogue}>
        {({ goals = [] }) => (
          <Playground goals={goals.filter(({ id }) => !withoutProgress.has(id))} />
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
