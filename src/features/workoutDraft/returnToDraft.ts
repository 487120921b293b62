import { currentStack } from '#navigation/currentStack.ts';
import { replacePage, returnTo } from '#navigation/navigator.ts';
import { readDraft } from './currentDraft.ts';

/**
 * Closes the pages above the builder. If the builder isn't open, for example after a reload,
 * replaces the current page with it.
 */
export function returnToDraft(): void {
  if (returnTo('workoutDraft')) return;
  replacePage(currentStack().pages.at(-1)!, 'workoutDraft', { howCreated: readDraft().howCreated });
}
