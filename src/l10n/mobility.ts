/**
 * Holds the texts of an ankle mobility assessment and the exercises recommended for its result. A
 * level from 1 to 5 ties them together: `rating` shows it, and `mobilityRecommendations` has one
 * list per level, so level 1 is at index 0.
 */
export const mobilityTexts = {
  ankleAssessment: 'Ankle Assessment',
  anotherTry: 'Could not save the recording. Please try again.',
  doIt: 'Do It',
  done: "I'm Done",
  looksGood: 'Looks Good',
  mobility: 'Mobility',
  notGood: 'Not Good',
  // Level 3 gives "3 of 5". The 5 has to match the number of lists below.
  rating: (level: number) => `${level} of 5`,
  recommendations: 'Recommendations',
  reviewAssessment: 'Review Assessment',
  suggestedAssessments: 'Suggested Assessments',
  takeAnkleAssessment: 'Take Ankle Mobility Assessment',
  watchDemo: 'Watch Demo',
  workoutSuggestions: 'Workout Suggestions',
};

/**
 * Starts the lists of levels 2 and 3. Level 1 spells out the same two exercises, because it has
 * others before and between them, so edit it separately.
 */
const halfWay = ['Wall lean stretch', 'Seated dorsiflexion toe raise'] as const;

/** Recommendations for each level, from 1 to 5. */
export const mobilityRecommendations: readonly (readonly string[])[] = [
  [
    'Foam roll calves',
    'Wall lean stretch',
    'Half kneeling ankle dorsiflexion w/ dowel',
    'Seated dorsiflexion toe raise',
    'Perform reverse lunges, lateral lunges, hinge exercises, sumo squats, and isolation exercises until ankle ROM improves',
  ],
  [
    ...halfWay,
    'Assisted reverse lunge',
    'Assisted split squat',
    'Perform split squats, reverse lunges, lateral lunges, hinge exercises, sumo squats, and isolation exercises until ROM improves',
  ],
  [
    ...halfWay,
    'Assisted squat',
    'Perform goblet squat variations, bodyweight squats, split squats, reverse lunges, lateral lunges, hinge exercises, sumo squats, and isolation exercises until ROM improves',
  ],
  ['Avoid overhead squats', 'perform all other exercises'],
  ['No specific recommendations'],
];
