import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import { createRoot } from 'react-dom/client';
import { Blocks } from '#features/builder/parts/Blocks.tsx';
import { replaceDraft, useCurrentDraft } from '#features/workoutDraft/currentDraft.ts';
import { BlockData, BlockItemData, DraftWorkout } from '#models/builder/draft.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { actions } from '#store/actions/table.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { report } from './report.ts';

const itemAt = (index: number) =>
  BlockItemData.make({
    id: `item-${index}`,
    movement: Movement.make({
      id: `movement-${index}`,
      name: `Movement ${index}`,
      onMachine: true,
      countReps: true,
      hideReps: false,
      isGeneric: false,
    }),
    numReps: [10],
  });

const blocks = Array.from({ length: 20 }, (_, block) =>
  BlockData.make({
    blockItems: Array.from({ length: 5 }, (_item, index) => itemAt(block * 5 + index)),
  }),
);

const Draft = () => <Blocks draft={useCurrentDraft()} />;

appStore.setActions(actions);
appStore.replaceState(newAppState());
replaceDraft(DraftWorkout.make({ title: 'A Hundred Movements', duration: 3_600, blocks }));
createRoot(document.getElementById('root')!).render(<Draft />);
report({});
