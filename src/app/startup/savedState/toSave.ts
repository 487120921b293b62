import { selectOwnerId } from '#store/changes/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { fieldKinds } from './fields.ts';
import type { Leftover } from './notes.ts';
import type { Extent } from './parts.ts';
import { fieldsOnThisPhoneAlone, savedPart } from './parts.ts';
import type { Content } from './savedFields.ts';
import type { Moment } from './standing.ts';
import { isUnsaved, SESSION, sessionIn } from './standing.ts';
import { textOfField } from './texts.ts';

/** Nothing stands for a field that is no longer saved. */
export type Contents<C extends Content = Content> = ReadonlyMap<FieldName, C | undefined>;

/** One that can't be sealed here lasts as long as the page. The one before it has ended all the same. */
export function sessionToSave({ standing, state }: Moment, sealed: Content | undefined): Contents {
  const isKept = sealed === undefined && sessionIn(state) === sessionIn(standing.saved);
  return new Map(isKept ? [] : [[SESSION, sealed]]);
}

export function textsToSave(moment: Moment, extent: Extent, names = [...fieldKinds.keys()]) {
  const texts = new Map<FieldName, string | undefined>();
  for (const name of names) {
    if (name === SESSION || (extent === 'usual' && !isUnsaved(moment, name))) continue;
    try {
      const part = savedPart(moment.state, name, extent);
      texts.set(name, part === undefined ? undefined : textOfField(fieldKinds.get(name)!, part));
    } catch (error) {
      reportCaughtError(error); // a value that can't be written must not keep the others from it
    }
  }
  return texts;
}

/** What no server has and the page has not yet saved, as of a log-out. */
export function leftoverOf(moment: Moment): Leftover | undefined {
  const { standing, state } = moment;
  const texts = textsToSave(moment, 'usual', fieldsOnThisPhoneAlone);
  if (texts.size === 0) return undefined;
  const session = sessionIn(standing.saved);
  return {
    memberId: selectOwnerId(state),
    save: standing.last?.id,
    endedSession: session === sessionIn(state) ? undefined : session,
    fields: [...texts],
  };
}
