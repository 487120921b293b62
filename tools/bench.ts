/*
 * Runs a table of performance measurements one after another in a single Chromium and hands each
 * to `printFigures`. An entry ties a measuring function to its figures: the keys under `figures`
 * are those of the object that the function returns, and each holds a description, a limit and,
 * for figures that aren't plain ratios or counts, a unit. A key renamed in a measuring function
 * therefore has to change here too. A text from the command line narrows the table. The served
 * places and the browser are shared by the whole run, while a failing measurement only loses its
 * own figures and marks the run as failed.
 */
import { chromium } from 'playwright';
import { measureChartFrames } from './bench/chartFrames.ts';
import { measureDetailsOpening } from './bench/detailsOpening.ts';
import { measureDraftFrames } from './bench/draftFrames.ts';
import { measureHomeFiles, measureRenamedFiles } from './bench/files.ts';
import { measureFilmPlayback, measureFilmStart } from './bench/filmPlayback.ts';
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
/** The time after a touch in which a change seems immediate, in milliseconds. */
const IMMEDIATE = 100;

// Figures that start with "slow" are measured with a slowed-down CPU, which is equally slow on
// every machine.
const measurements: readonly Measurement[] = [
  {
    measure: figuresOf('read.html'),
    runs: 5,
    figures: { ratio: ['reading 1,000 workouts, compared with JSON.parse', 3] },
  },
  {
    measure: figuresOf('read.html#histories'),
    figures: { time: ['reading a page of past workouts with their sets', 0.75, 'lists'] },
  },
  {
    measure: figuresOf('store.html'),
    figures: {
      actions: ['200 actions on a state of 5 MB, with 100 selectors', 1, 'lists'],
      redraws: ['re-renders of components that don’t read the changed field', 0],
    },
  },
  {
    measure: figuresOf('save.html'),
    runs: 5,
    figures: {
      small: ['saving a state of 5 MB blocks the page, after a small change', 0.1, 'lists'],
      list: ['saving blocks the page, after a change in a list of 2 MB', 4, 'lists'],
      first: ['saving blocks the page, at the first save after a start', 4, 'lists'],
    },
  },
  {
    measure: figuresOf('events.html'),
    figures: { events: ['logging 100 analytics events', 0.4, 'lists'] },
  },
  {
    measure: measurePictureFrames,
    runs: 3,
    figures: { frame: ['longest frame while a list of 1,000 images scrolls', SMOOTH, 'ms'] },
  },
  {
    measure: figuresOf('pictures.html'),
    figures: {
      missing: ['images that have to load again when the list opens again', 0],
      leaked: ['object URLs that are never released', 0],
    },
  },
  {
    measure: figuresOf('charts.html'),
    figures: {
      columns: ['layout of a chart with 2,000 columns', 0.2, 'lists'],
      line: ['layout of a line chart with 2,000 points', 0.2, 'lists'],
    },
  },
  {
    measure: measureChartFrames,
    runs: 5,
    figures: {
      scrolling: ['slow: longest frame while a finger scrolls a chart', SMOOTH, 'ms'],
      scrubbing: ['slow: longest frame while a finger moves along a line chart', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureWheelFrames,
    runs: 5,
    figures: { frame: ['slow: longest frame while a wheel in a form spins', SMOOTH, 'ms'] },
  },
  {
    measure: measureDraftFrames,
    runs: 5,
    figures: {
      frame: ['slow: longest frame while a movement is dragged in a workout of 100', SMOOTH, 'ms'],
      drop: ['slow: longest frame when it is dropped', IMMEDIATE, 'ms'],
    },
  },
  {
    measure: measureDetailsOpening,
    runs: 3,
    figures: {
      tap: ['from the tap on a loaded workout to its page', 3, 'lists'],
      frame: ['slow: longest frame while swiping through a program', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureFilmStart,
    runs: 15,
    figures: { firstFrame: ['first frame of a workout, compared with a plain `<video>`', 1.5] },
  },
  {
    measure: measureFilmPlayback,
    runs: 3,
    figures: {
      scripts: ['slow: share of time that scripts run during a workout', 5, '%'],
      leftOver: ['memory in use after 15 minutes of a workout', 1, 'MB'],
    },
  },
  {
    measure: measureFilterResults,
    runs: 5,
    figures: {
      delay: ['from the response to the filtered workouts', 9, 'lists'],
      frame: ['slow: longest frame while 1,000 filtered workouts scroll', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureRankFrames,
    runs: 3,
    figures: {
      frame: ['slow: longest frame while 450 ranks of a leaderboard scroll', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureStoryFrames,
    runs: 3,
    figures: { frame: ['slow: longest frame of the year in review', SMOOTH, 'ms'] },
  },
  {
    measure: measureSignInForm,
    runs: 31,
    figures: {
      // The form takes about 100 ms. Members wouldn't notice the few that could still be saved, so
      // the limit only reports a slower form.
      time: ['time to the sign-in form, compared with a blank page', 1.75],
      scripts: ['scripts before the sign-in, compressed', 100, 'KB'],
    },
  },
  {
    measure: measureHomeFiles,
    figures: { files: ['scripts and styles from the sign-in form to the home tab', 10] },
  },
  {
    measure: measureRenamedFiles,
    figures: { renamed: ['files that members load again after a text has changed', 5] },
  },
  {
    measure: measureOfflineVisit,
    figures: {
      seconds: ['first visit on a slow connection until the app starts offline', 10, 's'],
    },
  },
  {
    measure: measureHomeLoad,
    runs: 31,
    figures: {
      time: ['CPU time of the first load of the home tab', 75, 'lists'],
      longest: ['longest task of the first load, if longer than 50 ms', 5, 'lists'],
    },
  },
  {
    measure: measureHomeDrawing,
    figures: {
      time: ['opening the home tab again, compared with a blank page', 4],
      frame: ['slow: longest frame while the home tab scrolls', SMOOTH, 'ms'],
    },
  },
  {
    measure: measureYearsOfUse,
    figures: {
      start: ['start after five years of use, compared with a new member', 1.5],
      workout: ['end of a workout after five years, compared with a new member', 2],
    },
  },
];

// `npm run bench -- "year in review"` only runs the measurements whose description contains this
// text.
const [words = ''] = process.argv.slice(2);
/**
 * One matching description selects the whole entry, because its figures come from the same run:
 * "line chart" picks two entries, and they also report the chart with columns and the scrolling.
 * Without an argument, `words` is empty, and every description contains the empty text, so the
 * full table runs. The comparison is case-sensitive and sees only the first argument. Without the
 * quotes, `year in review` becomes "year", which also selects the figures after five years of use.
 */
const isWanted = ({ figures }: Measurement): boolean =>
  Object.values(figures).some(([what]) => what.includes(words));

/**
 * Comes first, because the measuring functions build the URLs they open from these addresses, such
 * as `app`, `pages` and `blank`. This line and the launch are outside the `try`: if either fails,
 * there is nothing to measure and the script stops.
 */
const places = await servePlaces();
const browser = await chromium.launch({ executablePath: await chromiumPath(), args: chromiumArgs });
// Explains the unit `lists` in the output. Such a limit is a multiple of a time taken on the same
// machine, so it suits fast and slow computers alike: if a plain list takes 2 ms, a limit of 9
// lists means 18 ms.
console.log('1 list is the time that this machine needs to lay out a plain list.');
// The measurements run strictly in sequence. Side by side, they would compete for the CPU and
// lengthen each other's frames and times.
for (const measurement of measurements.filter(isWanted))
  try {
    // The `await` has to stay inside the `try`. Without it, a rejection would bypass the `catch`,
    // and the next measurement would start while this one is still running.
    await printFigures(browser, places, measurement);
  } catch (error) {
    // Only notes the failure. Exiting here would skip the remaining measurements.
    process.exitCode = 1;
    // An error such as a timeout doesn't tell which measurement it belongs to, so the message
    // lists the descriptions of the entry. It names all of them, even if one figure had already
    // been taken before the error.
    const names = Object.values(measurement.figures).map(([what]) => what);
    console.error(`Failed to measure: ${names.join(', ')}`, error);
    // A measuring function that throws can leave its page open, as `measureDetailsOpening` does
    // when the swipes fall short. Its scripts would keep running and disturb the measurements that
    // follow.
    for (const phone of browser.contexts()) await phone.close();
  }
// The browser is still open at this point, and the connection to it would keep Node running.
// Called without an argument, `exit` uses the `process.exitCode` that a failure has set above.
process.exit();
