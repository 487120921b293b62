/*
 * Keeps three collections of programs in step when the member saves, edits or removes one.
 * Finishing a draft takes it out of the draft list and adds it to the other two collections in one
 * update. Programs are matched by id throughout, and lists that aren't loaded stay undefined on
 * removal.
 */
import type { AppState } from '#models/AppState.ts';
import type { Program } from '#models/catalogue/program.ts';
import { hasId, prepend, removeWhere, replaceFirst, replaceOrPrepend } from '../changes/lists.ts';
import { deleteEntry, setEntry, setEntryIfAbsent } from '../changes/maps.ts';

// The member's own programs are in `userPrograms` and, like all loaded programs, in `programs`.
// Unfinished programs are only in `draftUserPrograms`.

export const addUserProgram = (state: AppState, program: Program) => ({
  userPrograms: replaceOrPrepend(state.userPrograms, hasId(program.id), program),
  programs: setEntryIfAbsent(state.programs, program.id, program),
  draftUserPrograms: removeWhere(state.draftUserPrograms, hasId(program.id)),
});

export function updateUserProgram({ userPrograms, programs }: AppState, program: Program) {
  // Read from the list before the update. For a program already in it, the entry in `programs` is
  // overwritten too; otherwise an existing entry there is kept.
  const isKnown = userPrograms?.some(hasId(program.id)) ?? false;
  return {
    userPrograms: replaceOrPrepend(userPrograms, hasId(program.id), program),
    programs: isKnown
      ? setEntry(programs, program.id, program)
      : setEntryIfAbsent(programs, program.id, program),
  };
}

export const removeUserProgram = (state: AppState, id: string) => ({
  userPrograms: removeWhere(state.userPrograms, hasId(id)),
  programs: deleteEntry(state.programs, id),
});

/**
 * The older version is removed first, so the id occurs once and the latest draft leads: [a, b]
 * with a changed b becomes [b, a].
 */
export const addDraftUserProgram = (state: AppState, program: Program) => ({
  draftUserPrograms: prepend(removeWhere(state.draftUserPrograms, hasId(program.id)), program),
});

/** A draft that was finished or removed doesn't come back. */
export const updateDraftUserProgram = ({ draftUserPrograms }: AppState, program: Program) => ({
  draftUserPrograms:
    draftUserPrograms && replaceFirst(draftUserPrograms, hasId(program.id), program),
});

export const removeDraftUserProgram = (state: AppState, id: string) => ({
  draftUserPrograms: removeWhere(state.draftUserPrograms, hasId(id)),
});
