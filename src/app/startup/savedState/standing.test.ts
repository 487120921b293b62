import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import { Program } from '#models/catalogue/program.ts';
import { formatJson } from '#models/kernel/json.ts';
import { actions } from '#store/actions/table.ts';
import type { AppAction } from '#store/appStore.ts';
import type { Note } from './notes.ts';
import type { Extent } from './parts.ts';
import type { SavedFields } from './savedFields.ts';
import { readNews } from './savedFields.ts';
import type { Moment } from './standing.ts';
import {
  acted,
  begunAnew,
  isLoggedOut,
  isUnsaved,
  newStanding,
  notesIn,
  SESSION,
  stateOf,
  takenOver,
  written,
} from './standing.ts';
import { leftoverOf, sessionToSave, textsToSave } from './toSave.ts';

interface How {
  readonly canSeal?: boolean;
  readonly extent?: Extent;
}

/** A phone whose database and notes are values, with pages that do as the app does. */
function newPhone() {
  let database: SavedFields = { last: undefined, entries: new Map() };
  let notes: readonly Note[] = [];
  let time = 0;

  function openTab() {
    const page = `page ${(time += 1)}`;
    let standing = newStanding();
    let state = stateOf(standing);
    const noteOf = (moment: Moment): readonly Note[] => {
      const left = leftoverOf(moment);
      return left ? [{ ...left, page, time: (time += 1), isLeft: true }] : [];
    };

    function follow(): void {
      if (standing.last && standing.last.database !== database.last?.database) {
        standing = begunAnew(state);
        standing = { ...standing, notes: noteOf({ standing, state }) };
        if (!database.last) return;
      }
      const left = notes.filter((note) => note.page !== page);
      const next = takenOver(standing, { ...readNews(database, standing.entries), notes: left });
      const own = [...left, ...noteOf({ standing, state })];
      standing = isLoggedOut({ standing, state }, next)
        ? takenOver(newStanding(), { ...readNews(database, new Map()), notes: own })
        : next;
      state = stateOf(standing);
    }
    follow();

    /** Begins a save, and gives what ends it: false if another page has come before. */
    function beginSave({ canSeal = true, extent = 'usual' }: How = {}): () => boolean {
      follow();
      const moment = { standing, state };
      const text = canSeal ? formatJson(SecureStorage.write(state[SESSION])) : undefined;
      const contents = new Map([
        ...textsToSave(moment, extent),
        ...(isUnsaved(moment, SESSION) ? sessionToSave(moment, text) : []),
      ]);
      const save = {
        id: `save ${(time += 1)}`,
        database: standing.last?.database ?? `database ${time}`,
        notes: new Map([...notesIn(standing), [page, time]]),
      };
      return () => {
        if (database.last?.id !== moment.standing.last?.id) return false;
        const entries = new Map(database.entries);
        for (const [name, content] of contents)
          if (content === undefined) entries.delete(name);
          else entries.set(name, { save: save.id, content: content as string });
        database = { last: save, entries };
        notes = notes.filter((note) => note.time > (save.notes.get(note.page) ?? 0));
        standing = written(standing, moment, save, contents);
        return true;
      };
    }

    return {
      do<Name extends AppAction['name']>(
        name: Name,
        payload?: Parameters<(typeof actions)[Name]>[1],
      ) {
        const act = actions[name] as (state: AppState, payload: unknown) => Partial<AppState>;
        state = { ...state, ...act(state, payload) };
        standing = acted(standing, { name, payload } as AppAction);
      },
      follow,
      beginSave,
      save: (how?: How) => beginSave(how)(),
      close: () => void (notes = [...notes, ...noteOf({ standing, state })]),
      state: () => state,
    };
  }
  /** As after a full disk. */
  const loseDatabase = () => void (database = { last: undefined, entries: new Map() });
  return { openTab, loseDatabase };
}

const sessionOf = (id: string) =>
  SecureStorage.make({ token: `token of ${id}`, userInfo: UserInfo.make({ id }) });

const draft = (id: string) =>
  Program.make({
    id,
    name: '',
    description: '',
    workoutsPerWeek: 3,
    weeks: 4,
    publishState: 'draft',
    level: 'all',
  });

/** A phone on which a member has signed in, and two pages of it. */
function openTwoTabs() {
  const { openTab, loseDatabase } = newPhone();
  const one = openTab();
  one.do('setSecureStorage', sessionOf('ann'));
  one.save();
  return { one, other: openTab(), openTab, loseDatabase };
}
type Tabs = ReturnType<typeof openTwoTabs>;

const draftsOf = ({ draftUserPrograms }: AppState) =>
  new Set(draftUserPrograms?.map(({ id }) => id));

test.each<[what: string, play: (tabs: Tabs) => void]>([
  [
    'a save fails',
    ({ one, other }) => {
      one.do('addDraftUserProgram', draft('one'));
      one.beginSave();
      other.do('addDraftUserProgram', draft('other'));
      other.save();
    },
  ],
  [
    'a save is so slow that another page comes before it',
    ({ one, other }) => {
      one.do('addDraftUserProgram', draft('one'));
      const endSave = one.beginSave();
      other.do('addDraftUserProgram', draft('other'));
      other.save();
      expect(endSave()).toBe(false);
    },
  ],
  [
    'something happens while a save is under way',
    ({ one, other }) => {
      one.do('addDraftUserProgram', draft('one'));
      const endSave = one.beginSave();
      one.do('addDraftUserProgram', draft('other'));
      expect(endSave()).toBe(true);
      other.do('changeExploreSearchText', 'yoga');
      other.save();
    },
  ],
  [
    'a page is closed before it can save, and others take up what it has left',
    ({ one, other, openTab }) => {
      const third = openTab();
      third.do('addDraftUserProgram', draft('one'));
      third.close();
      one.follow();
      other.do('addDraftUserProgram', draft('other'));
      other.save();
    },
  ],
  [
    'a page is closed that has not heard of the last save',
    ({ other, openTab }) => {
      const third = openTab();
      third.do('addDraftUserProgram', draft('one'));
      other.do('addDraftUserProgram', draft('other'));
      other.save();
      third.close();
    },
  ],
  [
    'the browser loses the database, and the page that knows less saves first',
    ({ one, other, loseDatabase }) => {
      other.do('addDraftUserProgram', draft('other'));
      other.save();
      loseDatabase();
      one.do('addDraftUserProgram', draft('one'));
      one.save();
      other.follow();
      other.save();
    },
  ],
  [
    'the browser loses the database, and another page saves before the one that has seen it',
    ({ one, other, loseDatabase }) => {
      one.do('addDraftUserProgram', draft('one'));
      one.save();
      loseDatabase();
      one.follow();
      other.do('addDraftUserProgram', draft('other'));
      other.save();
    },
  ],
])('nothing is lost when %s', (_what, play) => {
  const tabs = openTwoTabs();
  play(tabs);
  tabs.one.save();
  for (const tab of [tabs.one, tabs.openTab()])
    expect(draftsOf(tab.state())).toEqual(new Set(['one', 'other']));
});

test('what a closed page has left takes nothing from what was done since', () => {
  const { one, other, openTab } = openTwoTabs();
  one.do('changeChatDraft', { coach: 'Ruvi', text: 'My' });
  one.close();
  other.do('changeChatDraft', { coach: 'Ruvi', text: 'My knee hurts' });
  other.save();
  expect(openTab().state().chatDrafts?.get('Ruvi')).toBe('My knee hurts');
});

test('what was thrown away on a closed page does not come back', () => {
  const { one, openTab } = openTwoTabs();
  one.do('addDraftUserProgram', draft('one'));
  one.save();
  one.do('removeDraftUserProgram', 'one');
  one.close();
  expect(draftsOf(openTab().state())).toEqual(new Set());
});

test('what was saved of a closed page counts no more, even if a crash brings its note back', () => {
  const last = { id: 'save', database: '', notes: new Map([['closed', 2]]) };
  const note: Note = {
    page: 'closed',
    time: 1,
    isLeft: true,
    memberId: 'ann',
    save: undefined,
    endedSession: undefined,
    fields: [],
  };
  const news = { last, entries: new Map(), values: new Map(), odd: [], notes: [note] };
  expect(takenOver(newStanding(), news).notes).toEqual([]);
});

test('who logs out on one page leaves the others, and finds there what they had not saved', () => {
  const { one, other, openTab } = openTwoTabs();
  other.do('addDraftUserProgram', draft('ann’s'));
  one.do('purge');
  one.do('setSecureStorage', sessionOf('bob'));
  one.save();
  other.follow();
  other.do('addDraftUserProgram', draft('bob’s'));
  other.save();
  for (const tab of [other, openTab()]) {
    const { secureStorage, unsentWork } = tab.state();
    expect(secureStorage.userInfo?.id).toBe('bob');
    expect(draftsOf(tab.state())).toEqual(new Set(['bob’s']));
    expect(unsentWork.get('ann')?.draftUserPrograms.map(({ id }) => id)).toEqual(['ann’s']);
  }
});

test('what one page has not saved waits for its member, too, if both are closed as they log out on another one', () => {
  const { one, other, openTab } = openTwoTabs();
  one.do('addDraftUserProgram', draft('one'));
  one.close();
  other.do('purge');
  other.close();
  const waiting = openTab().state().unsentWork.get('ann');
  expect(waiting?.draftUserPrograms.map(({ id }) => id)).toEqual(['one']);
});

test('whoever signs in after a log-out stays, whichever page saves first, and sees nothing of the last one', () => {
  const { one, other, openTab } = openTwoTabs();
  other.do('changeExploreSearchText', 'yoga');
  other.save();
  one.do('purge');
  one.close(); // it is still there, but its save waits
  other.save();
  one.do('setSecureStorage', sessionOf('bob'));
  one.save();
  other.follow();
  for (const tab of [one, other, openTab()]) {
    const { secureStorage, exploreSearchText } = tab.state();
    expect([secureStorage.userInfo?.id, exploreSearchText]).toEqual(['bob', undefined]);
  }
});

test('a session that can’t be sealed lasts as long as its page, and ends the one before', () => {
  const { one, other, openTab } = openTwoTabs();
  one.do('setToken', 'newer');
  one.save({ canSeal: false });
  other.do('changeExploreSearchText', 'yoga');
  other.save();
  one.follow();
  expect(one.state().secureStorage.token).toBe('newer');
  expect(openTab().state().secureStorage.token).toBe('token of ann');
  one.do('purge');
  one.save({ canSeal: false });
  expect(openTab().state().secureStorage.userInfo).toBeUndefined();
});

test('what a full disk had no room for is saved with the next change', () => {
  const { one, openTab } = openTwoTabs();
  one.do('acceptTermsAndConditionsForCV', true);
  one.save({ extent: 'smallest' });
  one.save();
  expect(openTab().state().hasAcceptedTermsAndConditionsForCV).toBe(true);
});

test('on a disk that stays full the member’s own changes outlast the cloud’s answers', () => {
  const answer = { name: 'apiSuccess', payload: {} } as AppAction;
  const own = { name: 'setToken', payload: 'mine' } as AppAction;
  const all = [own, ...Array.from({ length: 1_000 }, () => answer)];
  const { actions: kept } = all.reduce(acted, newStanding());
  expect(kept.length).toBeLessThan(1_000);
  expect(kept[0]).toBe(own);
});
