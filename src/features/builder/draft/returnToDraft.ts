import { currentStack } from '#navigation/currentStack.ts';
import { replacePage, returnTo } from '#navigation/navigator.ts';
import { readDraft } from './currentDraft.ts';

/** Closes all that was opened over the builder. After a reload it may not lie below. */
export function returnToDraft(): void {
  if (returnTo('workoutDraft')) return;
  replacePage(currentStack().pages.at(-1)!, 'workoutDraft', { howCreated: readDraft().howCreated });
}
