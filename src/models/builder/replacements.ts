import { Movement } from '../catalogue/movement.ts';
import { list } from '../kernel/collections.ts';
import { text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { record } from '../kernel/record.ts';

const movementSuggestionFields = {
  movement: Movement,
  reasons: list(text),
};
export interface MovementSuggestion extends Shape<typeof movementSuggestionFields> {}
export const MovementSuggestion = record<MovementSuggestion>(
  'MovementSuggestion',
  movementSuggestionFields,
);

const movementSuggestionsFields = {
  /** In the order in which they count. */
  reasons: list(text),
  suggestions: list(MovementSuggestion),
};
/** What could be done in place of a movement, and why. */
export interface MovementSuggestions extends Shape<typeof movementSuggestionsFields> {}
export const MovementSuggestions = record<MovementSuggestions>(
  'MovementSuggestions',
  movementSuggestionsFields,
);
