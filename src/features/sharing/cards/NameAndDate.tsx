/*
 * Builds the line that signs a shared card from the name in the store and the given date.
 */
import { formatDate } from '#l10n/format.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignature } from '#store/member.ts';
import css from './ShareCards.module.css';

interface NameAndDateProps {
  readonly at: DateTime | undefined;
}

/** Shows the member's name and a date: "ANA | 3/7/25". */
export function NameAndDate({ at }: NameAndDateProps) {
  const name = useFromStore(selectSignature);
  // A missing name or date is dropped together with the separator: without a date, "ANA" remains.
  const date = at && formatDate(at, 'M/d/yy');
  return <p className={css.signature}>{[name, date].filter(Boolean).join(' | ')}</p>;
}
