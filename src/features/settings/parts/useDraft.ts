import { useState } from 'react';
import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useTask } from '#design/screen/useTask.ts';

interface DraftOptions<Value> {
  /** What holds until now. It may still come from another phone, until the member changes it here. */
  readonly known: Value;
  /** False if the change was refused. */
  readonly save: (value: Value, known: Value) => Promise<boolean>;
  /** Says that it was. The draft stays as it is. */
  readonly failure: string;
  readonly onSaved: () => void;
}

interface Draft<Value> {
  readonly value: Value;
  readonly change: (value: Value) => void;
  /** Nothing as long as nothing has changed. */
  readonly submit: (() => void) | undefined;
}

/** What a member changes on a page that has a "Save". */
export function useDraft<Value>(options: DraftOptions<Value>): Draft<Value> {
  const { known, save, failure, onSaved } = options;
  const [changed, change] = useState<Value>();
  const value = changed ?? known;
  const [, submit] = useTask(async () => {
    const isSaved = await runWithProgressWhenOnline(() => save(value, known));
    if (isSaved === true) onSaved();
    if (isSaved === false) showAppSnackBar(failure);
  });
  const isChanged = JSON.stringify(value) !== JSON.stringify(known);
  return { value, change, submit: isChanged ? submit : undefined };
}
