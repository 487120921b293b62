import { reportNonServerError } from '#api/request/reportFailure.ts';
import { dropEntry, putEntry } from '#store/changes/maps.ts';
import { onSessionEnd } from '#store/session.ts';
import { sharedState } from '#store/sharedState.ts';

interface Wish {
  readonly value: unknown;
}
interface Wishes {
  readonly byThing: ReadonlyMap<string, Wish>;
}
interface About {
  readonly thing: string;
  readonly wish: Wish;
}

/** What the member has chosen and no server has confirmed yet. */
const wishes = sharedState<
  Wishes,
  Record<'wished' | 'settled', (state: Wishes, about: About) => Partial<Wishes>>
>(
  { byThing: new Map() },
  {
    wished: ({ byThing }, { thing, wish }) => ({ byThing: putEntry(byThing, thing, wish) }),
    settled: ({ byThing }, { thing }) => ({ byThing: dropEntry(byThing, thing) }),
  },
);

const saving = new Map<string, Promise<boolean>>();
onSessionEnd(() => saving.clear());

type Save<Value> = (value: Value) => Promise<boolean>;

function choose<Value>(thing: string, value: Value, save: Save<Value>): Promise<boolean> {
  const wish: Wish = { value };
  const isLatest = () => wishes.read().byThing.get(thing) === wish;
  wishes.actions.wished({ thing, wish });
  const saveIt = async () => {
    if (!isLatest()) return true; // another choice has taken its place
    const isSaved = await save(value).catch((error: unknown) => {
      reportNonServerError(error);
      return false;
    });
    if (isLatest()) wishes.actions.settled({ thing, wish });
    return isSaved;
  };
  const saved = (saving.get(thing) ?? Promise.resolve(true)).then(saveIt);
  saving.set(thing, saved);
  return saved;
}

/**
 * For what is saved as the member changes it: a like, a bookmark, a switch.
 * `const [isSaved, choose] = useSavedChoice('favorite:' + id, known, save)`
 *
 * The choice belongs to the thing that it names, and shows at once wherever that stands. It is saved
 * after the one before, and of several that wait only the last. `save` brings it into what is known; if
 * it says false or fails, what was known shows again.
 */
export function useSavedChoice<Value>(
  thing: string,
  known: Value,
  save: Save<Value>,
): [Value, (value: Value) => Promise<boolean>] {
  const wish = wishes.use(({ byThing }) => byThing.get(thing));
  return [wish ? (wish.value as Value) : known, (value) => choose(thing, value, save)];
}
