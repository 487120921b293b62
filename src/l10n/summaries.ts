/*
 * Builds the English texts for the results of a workout: heart rate, calories, badges, milestones,
 * weights and strength score. Fixed texts are strings, and texts that contain a name or a number
 * are functions that fill it in. Where the noun changes with the number, the function hands both
 * forms to `plural`. Texts needed in two capitalizations go through `select`, keyed by the style
 * of the capitals.
 */
import { plural, select } from './message.ts';

/**
 * `as const` makes the entries readonly and gives each fixed text its literal type, so an
 * assignment to one of them is a type error.
 */
export const summariesTexts = {
  appleWatchCalculation: 'Apple Watch calculation',
  averageHeartRate: 'Average Heart Rate',
  // The line break is part of the text, so the element that shows it must preserve newlines.
  // Otherwise the greeting and the sentence after it run together in one line.
  baselineWorkoutTitle: (name: string) => `Congrats, ${name}!\nYou have set your starting weights`,
  calories: 'Calories',
  caloriesBurnedInfoDialogContentAppleWatch:
    'Calorie data is provided by Apple using heart rate from your Apple Watch.',
  caloriesBurnedInfoDialogContentWexal:
    'To track the calories you’ve burned, Wexal considers the details of your workout as well as your age, height, and weight. Pairing a heart rate monitor can refine your results even more.',
  caloriesBurnedInfoDialogTitle: 'Calories Burned',
  cannotBeUndone: 'This cannot be undone.',
  couldNotDeleteWorkout: 'Could not delete workout.',
  earnedXTimes: (count: number) => `Earned ${count} times`,
  firstWexalWorkout: 'First Wexal Workout',
  // Contains two line breaks and so takes three lines: the greeting, "You completed your" and
  // "First Wexal workout". A long name lengthens only the first of them.
  firstWexalWorkoutTitle: (name: string) =>
    `Congrats, ${name}!\nYou completed your\nFirst Wexal workout`,
  highlights: 'Highlights',
  kcal: 'Cal',
  lumeroDownloadAllClips: 'Download All Lumero Clips',
  maxHeartRate: 'Max Heart Rate',
  // Both forms are complete sentences with the number already in them, so `plural` only has to
  // choose between them. For a count of 3, the `other` form is "3 members in this workout".
  membersInWorkout: (count: number) =>
    plural(count, {
      one: `${count} member in this workout`,
      other: `${count} members in this workout`,
    }),
  noResultsTryOnWexal: 'Sorry, no results available. Please try this workout again on Wexal.',
  noWorkoutResultsTitle: (name: string) => `Welcome, ${name}!`,
  // The capitals are in the text itself, so it looks the same without any styling: a count of 5
  // makes the `other` form "5 BADGES".
  numBadges: (count: number) => plural(count, { one: `${count} BADGE`, other: `${count} BADGES` }),
  // Both forms are spelled out instead of adding an "S" to a shared stem, which lets a translation
  // use unrelated words for them.
  numMilestones: (count: number) =>
    plural(count, { one: `${count} MILESTONE`, other: `${count} MILESTONES` }),
  replaced: 'REPLACED',
  replacement: 'REPLACEMENT',
  sec: 'sec',
  startingWeights: 'Starting Weights',
  stayConnected: 'Stay Connected',
  takeASelfie: 'Take a Selfie',
  timeInZones: 'TIME IN ZONES',
  timeInZonesDialogContent:
    'Heart rate zones are one way to monitor the intensity of your training. Your time in each zone will vary depending on the workout type.',
  timeInZonesDialogTitle: 'Heart Rate Zones',
  timeUnderTension: select({ allCaps: 'TIME UNDER\nTENSION', sentenceCase: 'Time under tension' }),
  totalReps: select({ allCaps: 'TOTAL REPS', titleCase: 'Total Reps' }),
  totalWork: 'Total Work',
  viewAll: 'View all',
  vsPreviousMonth: 'VS Previous Month',
  wexalsCalculation: 'Wexal’s calculation',
  // `otherAthletes` must not include the named person, since the text says "other". With "Ann" and
  // 2, the `other` form is "Ann worked out with 2 other athletes". The number alone decides the
  // form, and the name is inserted unchanged.
  workedOutWithAthletes: (name: string, otherAthletes: number) =>
    plural(otherAthletes, {
      one: `${name} worked out with ${otherAthletes} other athlete`,
      other: `${name} worked out with ${otherAthletes} other athletes`,
    }),
  workoutAlreadyDeleted: 'Workout was already deleted.',
  you: 'You',
  yourStrengthScore: 'YOUR STRENGTH SCORE',
  yourStrengthScoreDescription:
    'Track your strength score to see how much stronger you’re getting as you continue to use Wexal',
  yourWeightSuggestions: 'Your weight suggestions for 10 reps of the following movements:',
  // The number is shown as it is passed, without an offset: 1 gives "ZONE 1". A caller that holds
  // an index counted from 0 has to add 1 first.
  zone: (zoneNumber: number) => `ZONE ${zoneNumber}`,
} as const;
