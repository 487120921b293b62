export interface TextPhrase {
  /** The phrase as in the paragraph, but case is ignored. */
  readonly text: string;
  readonly onTap?: (() => void) | undefined;
}

interface Segment {
  readonly text: string;
  /** Undefined for plain text. */
  readonly phrase?: TextPhrase;
}

/**
 * Splits a paragraph at its phrases. Only the first occurrence of each phrase counts, and phrases
 * don't overlap.
 */
export function splitIntoPhraseSegments(
  paragraph: string,
  phrases: readonly TextPhrase[],
): readonly Segment[] {
  const searched = paragraph.toLowerCase();
  const found = phrases
    .map((phrase) => ({ phrase, start: searched.indexOf(phrase.text.toLowerCase()) }))
    .filter(({ phrase, start }) => phrase.text !== '' && start >= 0)
    .toSorted((one, other) => one.start - other.start);
  const segments: Segment[] = [];
  let cursor = 0;
  for (const { phrase, start } of found) {
    if (start < cursor) continue;
    const end = start + phrase.text.length;
    segments.push({ text: paragraph.slice(cursor, start) });
    segments.push({ text: paragraph.slice(start, end), phrase });
    cursor = end;
  }
  segments.push({ text: paragraph.slice(cursor) });
  return segments.filter(({ text }) => text !== '');
}
