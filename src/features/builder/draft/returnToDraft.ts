import { currentStack, showStack } from '#navigation/currentStack.ts';
import { replacePage } from '#navigation/navigator.ts';
import { readDraft } from './currentDraft.ts';

/** Closes all that was opened over the builder. After a reload it may not lie below. */
export function returnToDraft(): void {
  const stack = currentStack();
  const at = stack.pages.findLastIndex(({ name }) => name === 'workoutDraft');
  if (at >= 0) showStack({ ...stack, pages: stack.pages.slice(0, at + 1) });
  else replacePage(stack.pages.at(-1)!, 'workoutDraft', { howCreated: readDraft().howCreated });
}
