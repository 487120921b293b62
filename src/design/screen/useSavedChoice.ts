import type { Saved } from '#api/request/answer.ts';
import { checked } from '#api/request/answer.ts';
import { dropEntry, putEntry } from '#store/changes/maps.ts';
import { currentSession } from '#store/session.ts';
import { sharedState } from '#store/sharedState.ts';
import type { Words } from './refusal.ts';
import { tellFailure } from './refusal.ts';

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
const wishFor = (thing: string): Wish | undefined => wishes.read().byThing.get(thing);

interface ChoiceOptions<Value> {
  /** What holds now, as far as the app knows. */
  readonly known: Value;
  /** Brings the choice into what is known. */
  readonly save: (value: Value) => Promise<Saved>;
  /** What the member reads if it is refused. */
  readonly failure: Words | ((value: Value) => Words);
  /** Tells and counts what was kept: not a choice that the member has changed meanwhile. */
  readonly onSaved?: ((value: Value, before: Value) => void) | undefined;
  /**
   * For a button that the first tap turns into its opposite: the choice shows only once it is saved, and
   * further taps do nothing until then.
   */
  readonly isShownLate?: boolean;
}

/** What holds after a failure: a part of the change may have been made. */
const unsure = Symbol('unsure');

/** Saves the wish, and the next one if the member has changed it meanwhile. */
async function settle<Value>(thing: string, options: ChoiceOptions<Value>): Promise<void> {
  const { known, save, failure, onSaved } = options;
  const session = currentSession();
  let present: Value | typeof unsure = known;
  let kept = known;
  for (let wish = wishFor(thing); wish && !session.aborted; wish = wishFor(thing)) {
    const value = wish.value as Value;
    if (value === present) {
      wishes.actions.settled({ thing, wish });
      break;
    }
    try {
      checked(await save(value));
      present = kept = value;
    } catch (error) {
      present = unsure;
      if (wishFor(thing) !== wish) continue; // the member no longer wants it, or has logged out
      wishes.actions.settled({ thing, wish });
      void tellFailure(error, typeof failure === 'function' ? failure(value) : failure);
    }
  }
  if (kept !== known && !session.aborted) onSaved?.(kept, known);
}

/** The same outside of a component, for one of many things: see `useSavedChoice`. */
export async function saveChoice<Value>(
  thing: string,
  value: Value,
  options: ChoiceOptions<Value>,
): Promise<void> {
  const isUnderWay = wishFor(thing) !== undefined;
  if (isUnderWay && options.isShownLate) return;
  wishes.actions.wished({ thing, wish: { value } });
  if (!isUnderWay) await settle(thing, options);
}

/**
 * For what is saved as the member changes it: a like, a bookmark, a switch.
 *
 *     const [isSaved, choose, isBusy] = useSavedChoice(`favorite:${id}`, { known, save, failure });
 *
 * The choice belongs to the thing that it names, and shows at once wherever that stands. It is saved after
 * the one before, and of several that wait only the last. If it is refused, what was known shows again.
 */
export function useSavedChoice<Value>(
  thing: string,
  options: ChoiceOptions<Value>,
): [Value, (value: Value) => Promise<void>, boolean] {
  const wish = wishes.use(({ byThing }) => byThing.get(thing));
  const { known, isShownLate = false } = options;
  const shown = wish && !isShownLate ? (wish.value as Value) : known;
  return [shown, (value) => saveChoice(thing, value, options), wish !== undefined];
}
