import type { AppState } from '#models/AppState.ts';
import type { Program } from '#models/catalogue/program.ts';
import { hasId, putFirst, replaceFirst, replaceOrPutFirst, without } from '../changes/lists.ts';
import { dropEntry, fillEntry, putEntry } from '../changes/maps.ts';

// The member's own programs are in `userPrograms` and, like all loaded programs, in `programs`.
// Unfinished programs are only in `draftUserPrograms`.

export const addUserProgram = (state: AppState, program: Program) => ({
  userPrograms: replaceOrPutFirst(state.userPrograms, hasId(program.id), program),
  programs: fillEntry(state.programs, program.id, program),
  draftUserPrograms: without(state.draftUserPrograms, hasId(program.id)),
});

export function updateUserProgram({ userPrograms, programs }: AppState, program: Program) {
  const isKnown = userPrograms?.some(hasId(program.id)) ?? false;
  return {
    userPrograms: replaceOrPutFirst(userPrograms, hasId(program.id), program),
    programs: isKnown
      ? putEntry(programs, program.id, program)
      : fillEntry(programs, program.id, program),
  };
}

export const removeUserProgram = (state: AppState, id: string) => ({
  userPrograms: without(state.userPrograms, hasId(id)),
  programs: dropEntry(state.programs, id),
});

export const addDraftUserProgram = (state: AppState, program: Program) => ({
  draftUserPrograms: putFirst(without(state.draftUserPrograms, hasId(program.id)), program),
});

/** A draft that was finished or removed doesn't come back. */
export const updateDraftUserProgram = ({ draftUserPrograms }: AppState, program: Program) => ({
  draftUserPrograms:
    draftUserPrograms && replaceFirst(draftUserPrograms, hasId(program.id), program),
});

export const removeDraftUserProgram = (state: AppState, id: string) => ({
  draftUserPrograms: without(state.draftUserPrograms, hasId(id)),
});
