import { reportNonServerError } from '#api/request/reportFailure.ts';
import { tell } from '../layer/showAppModal.tsx';
import { showAppSnackBar } from '../layer/showAppSnackBar.ts';

/** What a member reads: in passing, or with a title as a dialog. */
export type Words = string | readonly [title: string, message: string];

/** Why something can't be done, when whoever was asked knows it best: `throw new Refusal(texts.orderNotFound)` */
export class Refusal extends Error {
  override readonly name = 'Refusal';
  readonly words: Words;

  constructor(words: Words) {
    super([words].flat().join(': '));
    this.words = words;
  }
}

/** Tells why something was not done, until it has been read, and reports what a developer can mend. */
export async function tellFailure(error: unknown, usual: Words | null): Promise<void> {
  const isRefusal = error instanceof Refusal;
  if (!isRefusal) reportNonServerError(error);
  const words = isRefusal ? error.words : usual;
  if (typeof words === 'string') showAppSnackBar(words);
  else if (words) await tell(...words);
}
