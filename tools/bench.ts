import { chromium } from 'playwright';
import { measureChartFrames } from './bench/chartFrames.ts';
import { measureDetailsOpening } from './bench/detailsOpening.ts';
import { measureDraftFrames } from './bench/draftFrames.ts';
import { measureHomeFiles, measureRenamedFiles } from './bench/files.ts';
import { measureFilmPlayback } from './bench/filmPlayback.ts';
import { measureFilterResults } from './bench/filterResults.ts';
import { measureSignInForm } from './bench/firstField.ts';
import { measureHomeDrawing } from './bench/homeDrawing.ts';
import { measureHomeLoad } from './bench/homeLoad.ts';
import type { Measurement } from './bench/measure.ts';
import { figuresOf, printFigures } from './bench/measure.ts';
import { measureOfflineVisit } from './bench/offlineVisit.ts';
import { measurePictureFrames } from './bench/pictureFrames.ts';
import { servePlaces } from './bench/places.ts';
import { measureRankFrames } from './bench/rankFrames.ts';
import { measureStoryFrames } from './bench/storyFrames.ts';
import { measureWheelFrames } from './bench/wheelFrames.ts';
import { measureYearsOfUse } from './bench/yearsOfUse.ts';
import { chromiumArgs, chromiumPath } from './chromium.ts';

/** The duration of two frames at 60 frames per second, in milliseconds. */
const SMOOTH = 34;

// Figures that start with "slow" are measured with a slowed-down CPU, which is equally slow on
// every machine.
const measurements: readonly Measurement[] = [
  {
    measure: figuresOf('read.html'),
    runs: 5,
    figures: { ratio: ['reading 1,000 workouts, against JSON.parse', 3] },
  },
  {
    measure: figuresOf('read.html#histories'),
    figures: { time: ['reading a page of past workouts with all their sets', 0.75, 'lists'] },
  },
  {
    measure: figuresOf('store.html'),
    figures: {
      actions: ['200 actions on a state of 5 MB, to the last of 100 selectors', 1, 'lists'],
      redraws: ['components redrawn that do not read the changed field', 0],
    },
  },
  {
    measure: figuresOf('save.html'),
    runs: 5,
    figures: {
      small: ['saving a state of 5 MB holds the page, after a small change', 0.1, 'lists'],
      list: ['the same after a change in a list of 2 MB', 4, 'lists'],
      first: ['the same as the first save after a start', 4, 'lists'],
    },
  },
  {
    measure: figuresOf('events.html'),
    figures: { events: ['logging 100 analytics events', 0.4, 'lists'] },
  },
  {
    measure: measurePictureFrames,
    runs: 3,
    figures: { frame: ['longest frame as a list of 1,000 pictures scrolls', SMOOTH, 'ms'] },
  },
  {
    measure: figuresOf('pictures.html'),
    figures: {
      missing: ['pictures that a second visit to them waits for', 0],
      leaked: ['object URLs left over after the way there and back', 0],
    },
  },
  {
    measure: figuresOf('charts.html'),
    figures: {
      columns: ['finding the places of 2,000 columns of a chart', 0.2, 'lists'],
      line: ['the same for the points of a line', 0.2, 'lists'],
    },
  },
  {
    measure: measureChartFrames,
    runs: 5,
    figures: {
      scrolling: ['slow: longest frame as a finger scrolls the columns', SMOOTH, 'ms'],
      scrubbing: ['slow: the same as it reads the points of the line', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureWheelFrames,
    runs: 5,
    figures: { frame: ['slow: the same as it flings a wheel that a form follows', SMOOTH, 'ms'] },
  },
  {
    measure: measureDraftFrames,
    runs: 5,
    figures: { frame: ['slow: the same as it drags a movement of a workout of 100', SMOOTH, 'ms'] },
  },
  {
    measure: measureDetailsOpening,
    runs: 3,
    figures: {
      tap: ['from the tap on a known workout to its page', 3, 'lists'],
      frame: ['slow: longest frame as the workouts of a program go by', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureFilmPlayback,
    runs: 3,
    figures: {
      firstFrame: ['the first frame of a workout, against a bare `<video>`', 1.5],
      scripts: ['slow: time that scripts take while it plays', 5, '%'],
      leftOver: ['memory that a quarter of an hour of it leaves behind', 1, 'MB'],
    },
  },
  {
    measure: measureFilterResults,
    runs: 5,
    figures: {
      delay: ['from the cloud’s answer to the filtered workouts', 9, 'lists'],
      frame: ['slow: longest frame as a thousand of them scroll', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureRankFrames,
    runs: 3,
    figures: { frame: ['slow: the same for 450 ranks of a leaderboard', SMOOTH, 'ms'] },
  },
  {
    measure: measureStoryFrames,
    runs: 3,
    figures: { frame: ['slow: longest frame of the whole year in review', SMOOTH, 'ms'] },
  },
  {
    measure: measureSignInForm,
    runs: 31,
    figures: {
      time: ['time to the sign-in form, against a blank page', 1.5],
      scripts: ['scripts before sign-in, compressed', 100, 'KB'],
    },
  },
  {
    measure: measureHomeFiles,
    figures: { files: ['scripts and styles from there to the home tab', 10] },
  },
  {
    measure: measureRenamedFiles,
    figures: { renamed: ['files that a changed text renames', 5] },
  },
  {
    measure: measureOfflineVisit,
    figures: {
      seconds: ['first visit on a slow line until the app starts without one', 10, 's'],
    },
  },
  {
    measure: measureHomeLoad,
    runs: 31,
    figures: {
      time: ['the whole load of the home tab', 75, 'lists'],
      longest: ['its longest task, if that takes more than 50 ms', 5, 'lists'],
    },
  },
  {
    measure: measureHomeDrawing,
    figures: {
      time: ['coming back to the home tab, against a blank page', 4],
      frame: ['slow: longest frame as a finger scrolls through it', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureYearsOfUse,
    figures: {
      start: ['five years of use: a start, against that of a new member', 1.5],
      workout: ['five years of use: what the end of a workout costs, against a new member', 2],
    },
  },
];

// `npm run bench -- "year in review"` only runs the measurements whose description contains this
// text.
const [words = ''] = process.argv.slice(2);
const isWanted = ({ figures }: Measurement): boolean =>
  Object.values(figures).some(([what]) => what.includes(words));

const places = await servePlaces();
const browser = await chromium.launch({ executablePath: await chromiumPath(), args: chromiumArgs });
for (const measurement of measurements.filter(isWanted))
  await printFigures(browser, places, measurement);
process.exit();
