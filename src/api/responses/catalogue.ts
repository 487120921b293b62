/*
 * Connects the endpoints for coaches, training types, movements and recommendations with the state
 * fields that their responses fill. The first three lists are read with `byId`, while
 * recommendations stay a list. A single movement goes into the same `movements` field, under its
 * own id.
 */
import { Coach } from '#models/catalogue/coach.ts';
import { Movement } from '#models/catalogue/movement.ts';
import { Recommendation } from '#models/catalogue/tile.ts';
import { TrainingType } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { endpoints } from '../endpoints.ts';
import { byId, ifPresent } from './readers.ts';
import { addUnder, on, replace } from './rows.ts';

export const catalogueRows = [
  on(endpoints.coaches, replace('coaches', byId(Coach))),
  on(endpoints.trainingTypes, replace('trainingTypes', byId(TrainingType))),
  on(endpoints.movements, replace('movements', byId(Movement))),
  on(
    endpoints.movement,
    addUnder('movements', (movement) => movement.id, ifPresent(Movement)),
  ),
  on(endpoints.recommendations, replace('recommendations', list(Recommendation))),
];
