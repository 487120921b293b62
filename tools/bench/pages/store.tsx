import { Profiler } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { AppState } from '#models/AppState.ts';
import { actions } from '#store/actions/table.ts';
import { appStore, storeActions, useFromStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { medianTime, report } from './report.ts';
import { manyWorkouts } from './workouts.ts';

const CHANGED: keyof AppState = 'secureStorage';
const fieldNames = AppState.fields.map(({ name }) => name as keyof AppState);
const others = fieldNames.filter((name) => name !== CHANGED).slice(0, 99);
let redraws = 0;

function Reader({ field }: { readonly field: keyof AppState }) {
  useFromStore((state) => state[field]);
  return null;
}

const workouts = manyWorkouts(520); // about 5 MB of JSON
appStore.setActions(actions);
appStore.replaceState(
  newAppState({ workouts: new Map(workouts.map((workout) => [workout.id!, workout])) }),
  (name, one, other) => {
    const field = AppState.fields.find((candidate) => candidate.name === name)!;
    return one !== undefined && other !== undefined && field.kind.equals(one, other);
  },
);
flushSync(() =>
  createRoot(document.getElementById('root')!).render(
    [CHANGED, ...others].map((field) => (
      <Profiler key={field} id={field} onRender={(id) => (redraws += id === CHANGED ? 0 : 1)}>
        <Reader field={field} />
      </Profiler>
    )),
  ),
);

const RUNS = 200;
redraws = 0;
let tokens = 0;
const time = medianTime(() => {
  for (let action = 0; action < RUNS; action++) storeActions().setToken(`token-${(tokens += 1)}`);
});
await new Promise((resolve) => setTimeout(resolve, 50));
report({ actions: time, redraws });
