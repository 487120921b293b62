import { sets } from './fields.ts';

export const changeDraftWorkout = sets('draftWorkout');
