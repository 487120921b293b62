import { useState } from 'react';
import { useDebounced } from '#design/fields/useDebounced.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useTask } from '#design/hooks/useTask.ts';

/**
 * A choice that is shown immediately and saved after a short delay, in which the member can change
 * it again. `present` is the saved value.
 */
export function useDebouncedSave<Value>(
  present: Value,
  save: (context: TaskContext, value: Value) => Promise<void>,
): [Value, (value: Value) => void] {
  const [wished, wish] = useState<{ readonly value: Value }>();
  const [, run] = useTask(async (context, wanted: { readonly value: Value }) => {
    try {
      await save(context, wanted.value);
    } finally {
      // Show the saved value again, whether or not the save succeeded, unless there is a newer
      // choice.
      wish((latest) => (latest === wanted ? undefined : latest));
    }
  });
  const settle = useDebounced(run);
  const choose = (value: Value) => {
    const wanted = { value };
    wish(wanted);
    settle(wanted);
  };
  return [wished ? wished.value : present, choose];
}
