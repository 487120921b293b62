/*
 * Keeps or drops the workout draft, which is a single field.
 */
import { clears, sets } from './fields.ts';

export const changeDraftWorkout = sets('draftWorkout');
export const dropDraftWorkout = clears('draftWorkout');
