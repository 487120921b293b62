/*
 * Holds the English texts for training goals: choosing a primary goal, a more specific one and
 * further interests, then following scores, sets, reps, volume and work against a weekly target.
 * Two entries are functions because they contain a count, and the others are fixed strings.
 * Nothing is calculated here. Figures in the descriptions, such as 9 reps, 80% of a Power PR or
 * 72% of a one-rep max, are only wording, so they have to be kept in step with the code that
 * applies them.
 */
import { plural } from './message.ts';

/**
 * Line breaks in titles and descriptions are set by hand with `\n`, as in `goalSummaryTitle`, so a
 * longer wording may need its break moved. `as const` lets the compiler reject an assignment to an
 * entry, but does nothing at run time.
 */
export const goalsTexts = {
  chooseFocusArea: 'Choose Focus Area',
  chooseInterests: 'Choose Interests',
  // Only the number selected is filled in: 1 gives "1 of 2 Selected". The limit is part of the
  // wording, here as well as in `pickUpToTwo` and `noInterestsDescription`, so a new limit means
  // changing all three. The count isn't capped, and 3 would give "3 of 2 Selected".
  countOfTwoSelected: (count: number) => `${count} of 2 Selected`,
  editGoals: 'Edit Goals',
  enduranceDescription: 'Boost your stamina and cardio capacity so you can go harder for longer.',
  enduranceSets: 'Endurance Sets',
  enduranceSetsDescription:
    'Endurance Sets involve performing 9 or more reps at your suggested weight to boost stamina through high-effort work.',
  focusArea: 'Focus Area',
  fsScore: 'Functional Strength Score',
  fsScoreAbbreviated: 'FS Score',
  fsScoreDescription:
    'Your Functional Strength Score reflects how much your weekly workouts include exercises that develop functional strength, such as unilateral and rotational moves.',
  functionalStrengthDescription:
    'Enhance your mobility and ability to perform everyday activities with ease through dynamic lifting.',
  goalSummaryDescription:
    'You can update them any time in your Preferences, or go "Back" to adjust them now.',
  goalSummaryTitle: 'Your Training Goals\nare set!',
  goalsUpdatedError: 'Could not update goals',
  interests: 'Interests',
  lb: 'lb',
  learnAboutTrainingGoals: 'Learn About Training Goals',
  movementQualityDescription:
    'Build your physical resilience by improving flexibility, stability, and balance.',
  mqScore: 'Movement Quality Score',
  mqScoreAbbreviated: 'MQ Score',
  mqScoreDescription:
    'Your Movement Quality Score reflects how much your weekly workouts improve movement patterns, such as mobility exercises that engage joints through full ranges of motion.',
  muscleGrowthDescription: 'Build lean body mass and increase muscle size by lifting more volume.',
  noFocusAreaDescription:
    'Choose a Focus Area you’d like to track, and it will appear in this tab and on your Home screen.',
  noFocusAreaTitle: 'Have another goal?',
  noInterestsDescription:
    'Choose up to two more that you’d like to track, and they’ll appear in this tab and on your Home screen.',
  noInterestsTitle: 'Have more goals?',
  noSelection: 'No Selection',
  noneOfTheAbove: 'None of the above',
  // 1 gives "1 Month" and 3 gives "3 Months". There is no `zero` form, so 0 gives "0 Months".
  // `plural` tests for exactly 1, which means that a fraction such as 1.5 takes the plural as
  // well.
  numMonths: (count: number) => plural(count, { one: `${count} Month`, other: `${count} Months` }),
  otherMetrics: 'Other Metrics',
  pastWeek: 'Past Week',
  performanceDescription: 'Sharpen your athletic abilities through quick and explosive movements.',
  pickUpToTwo: 'Pick up to 2',
  point: 'Point',
  points: 'Points',
  powerReps: 'Power Reps',
  powerRepsDescription:
    'Power Reps are reps performed above 80% of your Power PR for a particular move. Lifting explosively to develop power is a key aspect of athletic performance.',
  primaryGoalHeader: 'Your goal is to',
  primaryGoalScreenDescription: 'Tell us where you want to go so\nwe can help you get there.',
  primaryGoalScreenTitle: 'What is your overall fitness goal?',
  secondaryGoalHeader: 'focusing on',
  secondaryGoalScreenDescription:
    'Let’s get more specific about exactly\nwhat you want to achieve.',
  secondaryGoalScreenTitle: 'What result is most important to you?',
  set: 'Set',
  strengthDescription: 'Improve your ability to overcome progressive resistance by lifting heavy.',
  strengthSets: 'Strength Sets',
  strengthSetsDescription:
    'Strength Sets are performed with weights exceeding 72% of your estimated one-rep max for a particular move, as lifting heavier weights increases muscular strength.',
  tertiaryGoalHeader: 'Other areas of interest',
  tertiaryGoalScreenDescription: 'Are there additional outcomes you want to explore?',
  tertiaryGoalScreenTitle: 'What else do you want to accomplish on Wexal?',
  trainingGoalsDescription: 'Track and view progress towards each of your Training Goals.',
  trend: 'Trend',
  volumeDescription:
    'Volume is measured in total pounds lifted. Lifting more volume while maintaining a high level of effort drives hypertrophy, or muscle growth.',
  weeklyTarget: 'Weekly Target',
  weeklyTargetDescription:
    'Your Weekly Target is personalized to gradually push your limits based on your past performance. Aim to reach the target range within 7 days to achieve sustainable progress over time.',
  weeklyTargetExceeded: 'Weekly Target Exceeded',
  weeklyTargetReached: 'Weekly Target Reached',
  weightLossDescription: 'Reduce your body fat percentage by maximizing calorie burn.',
  workDescription:
    'Work, as measured in joules (J), is  calculated by multiplying the total distance traveled by Wexal’s cables (in inches) by the total load lifted (in pounds) in each workout. This is an accurate proxy for calorie burn.',
  yourFsScoreAbbreviated: 'Your FS Score',
  yourGoalProgress: 'Your Goal Progress',
  yourMqScoreAbbreviated: 'Your MQ Score',
} as const;
