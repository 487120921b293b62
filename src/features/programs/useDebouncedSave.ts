import { useState } from 'react';
import { useDebounced } from '#design/fields/useDebounced.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useTask } from '#design/hooks/useTask.ts';

/**
 * A choice that is shown immediately and saved after a short delay, in which the member can change
 * it again.
 */
export function useDebouncedSave<Value>(
  savedValue: Value,
  save: (context: TaskContext, value: Value) => Promise<void>,
): [Value, (value: Value) => void] {
  const [pending, setPending] = useState<{ readonly value: Value }>();
  const [, run] = useTask(async (context, choice: { readonly value: Value }) => {
    try {
      await save(context, choice.value);
    } finally {
      // Show the saved value again, whether or not the save succeeded, unless there is a newer
      // choice.
      setPending((latest) => (latest === choice ? undefined : latest));
    }
  });
  const settle = useDebounced(run);
  const choose = (value: Value) => {
    const choice = { value };
    setPending(choice);
    settle(choice);
  };
  return [pending ? pending.value : savedValue, choose];
}
