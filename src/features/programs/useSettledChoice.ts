import { useState } from 'react';
import { useSettled } from '#design/fields/useSettled.ts';
import type { Here } from '#design/screen/here.ts';
import { useTask } from '#design/screen/useTask.ts';

/**
 * A choice that is shown immediately and saved after a short delay, in which the member can change
 * it again. `present` is the saved value.
 */
export function useSettledChoice<Value>(
  present: Value,
  save: (here: Here, value: Value) => Promise<void>,
): [Value, (value: Value) => void] {
  const [wished, wish] = useState<{ readonly value: Value }>();
  const [, run] = useTask(async (here, wanted: { readonly value: Value }) => {
    try {
      await save(here, wanted.value);
    } finally {
      // Show the saved value again, whether or not the save succeeded, unless there is a newer
      // choice.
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
