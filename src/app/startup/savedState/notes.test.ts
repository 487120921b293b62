import { expect, test } from 'vitest';
import { writePreference } from '#host/preferences.ts';
import type { AppState } from '#models/AppState.ts';
import { Program } from '#models/catalogue/program.ts';
import { newAppState } from '#store/newAppState.ts';
import { fieldKinds } from './fields.ts';
import { notesUntilNow, withNotes } from './notes.ts';
import { textOfField } from './texts.ts';

const drafts = (...ids: readonly string[]) =>
  ids.map((id) =>
    Program.make({
      id,
      name: '',
      description: '',
      workoutsPerWeek: 3,
      weeks: 4,
      publishState: 'draft',
      level: 'all',
    }),
  );

/** As another page does it. */
function leaveDrafts(page: string, time: number, memberId: string, ...ids: readonly string[]) {
  const text = textOfField(fieldKinds.get('draftUserPrograms')!, drafts(...ids));
  const note = { page, time, memberId, save: 's1', fields: [['draftUserPrograms', text]] };
  writePreference(`left behind ${page}`, JSON.stringify(note));
}

const idsOf = ({ draftUserPrograms, unsentWork }: AppState) => ({
  own: draftUserPrograms?.map(({ id }) => id),
  waiting: Array.from(unsentWork, ([member, work]) => [
    member,
    ...work.draftUserPrograms.map(({ id }) => id),
  ]),
});

const state = newAppState({ memberId: 'ann', draftUserPrograms: drafts('a', 'b') });

test.each([
  ['replaces what it was based on', 'ann', 's1', { own: ['b', 'c'], waiting: [] }],
  ['loses nothing that others have saved', 'ann', 's2', { own: ['b', 'c', 'a'], waiting: [] }],
  [
    'of another member waits for them',
    'bob',
    's1',
    { own: ['a', 'b'], waiting: [['bob', 'b', 'c']] },
  ],
])('a note %s', (_what, memberId, id, expected) => {
  leaveDrafts('page', 1, memberId, 'b', 'c');
  expect(idsOf(withNotes(state, { id, notes: new Map() }))).toEqual(expected);
});

test('a saved note counts no more, even if a crash brings back an older one of its page', () => {
  leaveDrafts('page', 2, 'ann', 'new');
  withNotes(state, undefined);
  const last = { id: 's1', notes: notesUntilNow() };
  leaveDrafts('page', 1, 'ann', 'old');
  expect(withNotes(state, last)).toBe(state);
  expect(localStorage).toHaveLength(0);
});
