import type { Section, SectionName as Name } from './section.ts';
import { SectionName } from './section.ts';
import type { TimeFraction } from './timeFraction.ts';
import { compareTimeFractions } from './timeFraction.ts';

const compareNames = (one: Name, other: Name): number =>
  SectionName.values.indexOf(one) - SectionName.values.indexOf(other);

const compareTexts = (one: string, other: string): number =>
  one < other ? -1 : one > other ? 1 : 0;

/** By start; of sections that start together the longest comes first. */
export const compareSections = (one: Section, other: Section): number =>
  compareTimeFractions(one.start, other.start) ||
  compareTimeFractions(other.end, one.end) ||
  compareNames(one.name, other.name) ||
  compareTexts(one.id, other.id);

/** The moment at which a section starts or ends. */
export interface SectionEvent {
  readonly section: Section;
  readonly isStart: boolean;
}

export const sectionEventTime = ({ section, isStart }: SectionEvent): TimeFraction =>
  isStart ? section.start : section.end;

/** By time. What ends there comes before what starts, and what opened last closes first. */
export function compareSectionEvents(one: SectionEvent, other: SectionEvent): number {
  const byTime = compareTimeFractions(sectionEventTime(one), sectionEventTime(other));
  if (byTime !== 0) return byTime;
  if (one.isStart !== other.isStart) return one.isStart ? 1 : -1;
  const byName = compareNames(one.section.name, other.section.name);
  return (one.isStart ? byName : -byName) || compareTexts(one.section.id, other.section.id);
}
