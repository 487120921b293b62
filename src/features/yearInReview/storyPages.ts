/*
 * Defines the pages of the review, their order, their duration and the data each one needs.
 * `storyPagesOf` filters this list for one member's year, and each page's `Content` then receives
 * that year. The introduction and the conclusion pass every time, so the result is never empty.
 */
import type { ComponentType } from 'react';
import { Achievements } from './pages/Achievements.tsx';
import { Conclusion } from './pages/Conclusion.tsx';
import { Duration } from './pages/Duration.tsx';
import { Introduction } from './pages/Introduction.tsx';
import { StrengthScore } from './pages/StrengthScore.tsx';
import { TopCoach } from './pages/TopCoach.tsx';
import { TopMovement } from './pages/TopMovement.tsx';
import { TopWorkout } from './pages/TopWorkout.tsx';
import { TotalWorkouts } from './pages/TotalWorkouts.tsx';
import { Volume } from './pages/Volume.tsx';
import type { StoryPageSpec } from './story/StoryPage.tsx';
import type { YearInReview } from './yearInReview.ts';

/**
 * `Story` uses the name as part of the React key and `StoryPage` as the label of the section, so
 * names must be unique in the list.
 */
export interface YearPage extends StoryPageSpec {
  /** True if there is data for this page. */
  readonly shows: (year: YearInReview) => boolean;
  readonly Content: ComponentType<YearInReview & { readonly onSaveAll?: () => void }>;
  /** True for the last page, which can't be shared. */
  readonly isEnd?: boolean;
}

const always = () => true;

/**
 * The order here is the order of the story, because filtering keeps it. A year with only a volume
 * of 5,000 and 12 workouts gives four pages: introduction, volume, total workouts and conclusion,
 * 21 seconds in all.
 */
const pages: readonly YearPage[] = [
  { name: 'Year In Review Introduction', seconds: 3, shows: always, Content: Introduction },
  {
    name: 'Year In Review Volume',
    seconds: 6,
    // A missing volume counts as 0, and anything below 1 skips the page.
    shows: ({ stats: { totalVolume = 0 } }) => totalVolume >= 1,
    Content: Volume,
  },
  {
    name: 'Year In Review Total Workouts',
    seconds: 6,
    shows: ({ stats: { totalWorkouts = 0 } }) => totalWorkouts >= 1,
    Content: TotalWorkouts,
  },
  {
    name: 'Year In Review Strength Score',
    seconds: 6,
    shows: ({ scores }) => scores.length > 0,
    Content: StrengthScore,
  },
  {
    name: 'Year In Review Duration',
    seconds: 6,
    // Unlike the volume, any duration above zero is enough, even a fraction.
    shows: ({ stats: { totalDuration = 0 } }) => totalDuration > 0,
    Content: Duration,
  },
  {
    name: 'Year In Review Achievements',
    seconds: 6,
    shows: ({ achievements }) => achievements.length > 0,
    Content: Achievements,
  },
  {
    name: 'Year In Review Coach',
    seconds: 6,
    waitsForPictures: true,
    // This page also sets `waitsForPictures`, so its time doesn't pass while its pictures are
    // still awaited.
    shows: ({ coach }) => coach !== undefined,
    Content: TopCoach,
  },
  {
    name: 'Year In Review Top Workout',
    seconds: 6,
    shows: ({ workout }) => workout !== undefined,
    Content: TopWorkout,
  },
  {
    name: 'Year In Review Top Movement',
    seconds: 6,
    shows: ({ movement }) => movement !== undefined,
    Content: TopMovement,
  },
  {
    name: 'Year In Review Conclusion',
    seconds: 6,
    shows: always,
    Content: Conclusion,
    isEnd: true,
  },
];

/** Returns the pages that have data, in order. */
export const storyPagesOf = (year: YearInReview): readonly YearPage[] =>
  pages.filter(({ shows }) => shows(year));
