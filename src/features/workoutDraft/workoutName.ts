import { builderTexts } from '#l10n/builder.ts';

export const MAX_NAME = 27;

const characters = new Intl.Segmenter();

/** Shortens a text without splitting an emoji. */
export function cutTo(length: number, text: string): string {
  const isWithin = ({ segment, index }: Intl.SegmentData) => index + segment.length <= length;
  return Array.from(characters.segment(text))
    .filter(isWithin)
    .map(({ segment }) => segment)
    .join('');
}

/** Returns a title such as "Leg Day (copy)", shortened to the maximum length. */
export function titleOfCopy(title: string | undefined): string {
  if (!title) return '';
  const room = MAX_NAME - builderTexts.titleCopy('').length;
  return builderTexts.titleCopy(cutTo(room, title));
}
