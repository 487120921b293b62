import type { Section, SectionName as Name } from './section.ts';
import { SectionName } from './section.ts';
import type { TimeFraction } from './timeFraction.ts';
import { compareTimeFractions } from './timeFraction.ts';

const compareNames = (one: Name, other: Name): number =>
  SectionName.values.indexOf(one) - SectionName.values.indexOf(other);

const compareTexts = (one: string, other: string): number =>
  one < other ? -1 : one > other ? 1 : 0;

/** Compares sections by their start. If they start together, the longer one comes first. */
export const compareSections = (one: Section, other: Section): number =>
  compareTimeFractions(one.start, other.start) ||
  compareTimeFractions(other.end, one.end) ||
  compareNames(one.name, other.name) ||
  compareTexts(one.id, other.id);

/** The start or end of a section. */
export interface SectionEvent {
  readonly section: Section;
  readonly isStart: boolean;
}

export const sectionEventTime = ({ section, isStart }: SectionEvent): TimeFraction =>
  isStart ? section.start : section.end;

/**
 * Compares events by time. At the same time, ends come before starts, and the section that started
 * last ends first.
 */
export function compareSectionEvents(one: SectionEvent, other: SectionEvent): number {
  const byTime = compareTimeFractions(sectionEventTime(one), sectionEventTime(other));
  if (byTime !== 0) return byTime;
  if (one.isStart !== other.isStart) return one.isStart ? 1 : -1;
  const byName = compareNames(one.section.name, other.section.name);
  return (one.isStart ? byName : -byName) || compareTexts(one.section.id, other.section.id);
}
