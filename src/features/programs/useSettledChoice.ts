import { useState } from 'react';
import { useSettled } from '#design/fields/useSettled.ts';
import type { Here } from '#design/screen/here.ts';
import { useTask } from '#design/screen/useTask.ts';

/** A choice that shows at once, and is saved when the member has settled on it: `present` is what holds until then. */
export function useSettledChoice<Value>(
  present: Value,
  save: (here: Here, value: Value) => Promise<void>,
): [Value, (value: Value) => void] {
  const [wished, wish] = useState<{ readonly value: Value }>();
  const [, run] = useTask(async (here, wanted: { readonly value: Value }) => {
    try {
      await save(here, wanted.value);
    } finally {
      // What is true now shows, whatever became of the wish, unless there is a newer one.
      wish((latest) => (latest === wanted ? undefined : latest));
    }
  });
  const settle = useSettled(run);
  const choose = (value: Value) => {
    const wanted = { value };
    wish(wanted);
    settle(wanted);
  };
  return [wished ? wished.value : present, choose];
}
