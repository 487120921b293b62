import { useRef, useState } from 'react';
import { reportNonServerError } from '#api/request/reportFailure.ts';

interface Choice<Value> {
  readonly value: Value;
}

/**
 * For what is saved as the member changes it: `const [isOn, choose] = useSavedChoice(known, save)`. The
 * choice is shown at once. It is saved after the one before, and of several that wait only the last.
 * `save` brings it into what is known; if it says false or fails, what was known shows again.
 */
export function useSavedChoice<Value>(
  known: Value,
  save: (value: Value) => Promise<boolean>,
): [Value, (value: Value) => Promise<boolean>] {
  const [shown, show] = useState<Choice<Value>>();
  const latest = useRef<Choice<Value>>(undefined);
  const saving = useRef<Promise<boolean>>(Promise.resolve(true));

  function choose(value: Value): Promise<boolean> {
    const mine = (latest.current = { value });
    show(mine);
    const saveMine = async () => {
      if (latest.current !== mine) return true; // another choice has taken its place
      const isSaved = await save(value).catch((error: unknown) => {
        reportNonServerError(error);
        return false;
      });
      if (latest.current === mine) show(undefined);
      return isSaved;
    };
    return (saving.current = saving.current.then(saveMine));
  }
  return [shown ? shown.value : known, choose];
}
