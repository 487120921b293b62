import { Movement } from '../catalogue/movement.ts';
import { text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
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
  /** The reasons for all suggestions, most important first. */
  reasons: list(text),
  suggestions: list(MovementSuggestion),
};
/** Movements that can replace another one, with the reasons for each. */
export interface MovementSuggestions extends Shape<typeof movementSuggestionsFields> {}
export const MovementSuggestions = record<MovementSuggestions>(
  'MovementSuggestions',
  movementSuggestionsFields,
);
