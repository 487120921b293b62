import { reportNonServerError } from '#api/request/reportFailure.ts';
import { tell } from '../layer/showAppModal.tsx';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';
import { TaskOver } from './here.ts';

/** What a member reads: in passing, or with a title as a dialog. */
export type Words = string | readonly [title: string, message: string];

interface RefusalOptions extends ErrorOptions {
  /** What the member has to fill in anew: there `useDraft` shows the words. */
  readonly field?: string;
}

/** Why something can't be done, where whoever was asked knows it best: `throw new Refusal(texts.orderNotFound)` */
export class Refusal extends Error {
  override readonly name: string = 'Refusal';
  readonly words: Words;
  readonly field: string | undefined;

  constructor(words: Words, { field, ...options }: RefusalOptions = {}) {
    super([words].flat().join(': '), options);
    this.words = words;
    this.field = field;
  }
}

/** Gives a failure words of its own: `saveX().catch(refuseWith(texts.failedToSaveX))` */
export const refuseWith =
  (words: Words) =>
  (cause: unknown): never => {
    throw cause instanceof Refusal || cause instanceof TaskOver
      ? cause
      : new Refusal(words, { cause });
  };

/** Tells why something was not done, until it has been read, and reports what a developer can mend. */
export async function tellFailure(error: unknown, usual: Words | null): Promise<void> {
  const isRefusal = error instanceof Refusal;
  const cause = isRefusal ? error.cause : error;
  if (cause !== undefined) reportNonServerError(cause);
  const words = isRefusal ? error.words : usual;
  if (typeof words === 'string') showAppSnackBar(words);
  else if (words) await tell(...words);
}
