import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { Program } from '#models/catalogue/program.ts';
import { newAppState } from '#store/newAppState.ts';
import { fieldKinds } from './fields.ts';
import type { Note } from './notes.ts';
import { withNotes } from './notes.ts';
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

/** As a closed page has left it. */
function noteOf(memberId: string, ...ids: readonly string[]): Note {
  const text = textOfField(fieldKinds.get('draftUserPrograms')!, drafts(...ids));
  const fields = [['draftUserPrograms', text]] as const;
  return {
    page: 'closed',
    time: 1,
    isLeft: true,
    memberId,
    save: 's1',
    endedSession: undefined,
    fields,
  };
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
  expect(idsOf(withNotes(state, [noteOf(memberId, 'b', 'c')], id))).toEqual(expected);
});
