import { expect, test } from 'vitest';
import { seconds } from '#models/kernel/dateTime.ts';
import type { SectionName } from '#models/player/section.ts';
import { Section } from '#models/player/section.ts';
import { timeFraction } from '#models/player/timeFraction.ts';
import { nextChapter, previousChapter } from './chapters.ts';

const at = (second: number) => timeFraction(BigInt(second), 1n);
const section = (name: SectionName, from: number, to: number) =>
  Section.make({ id: `${name} ${from}`, name, start: at(from), end: at(to) });

// The button for the next chapter appears one second after the start of a chapter.
const sections = [
  section('nextButton', 1, 30),
  section('prevButton', 30, 60),
  section('nextButton', 31, 60),
  section('prevButton', 60, 90),
  section('nextButton', 61, 90),
];

test.each([
  { position: 0, next: undefined, previous: 0 },
  { position: 10, next: 30, previous: 0 },
  { position: 45, next: 60, previous: 1 },
  { position: 75, next: 90, previous: 31 },
])(
  'nextChapter and previousChapter from $position s return $next and $previous',
  ({ position, next, previous }) => {
    const there = nextChapter(sections, seconds(position));
    expect(there && there / seconds(1)).toBe(next);
    expect(previousChapter(sections, seconds(position)) / seconds(1)).toBe(previous);
  },
);
