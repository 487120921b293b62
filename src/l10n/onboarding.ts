/*
 * Holds the English texts for signing up and for the first questions to a new member, such as
 * height, experience level and workout duration. Most entries are fixed strings, while
 * `signUpStep` and `verifyYourAccount` fill in values. The two status entries are functions that
 * `select` creates once, when the module loads; call them with a status to get its title or
 * description.
 */
import { select } from './message.ts';

/**
 * Both `select` calls leave out the default, so the compiler takes the allowed statuses from the
 * keys and rejects others. Add a new status to both tables. `none` has an empty text, so a caller
 * gets a string even when there is nothing to show.
 */
export const onboardingTexts = {
  aboutYouRationale: 'This is used to help calculate your progress and recommendations.',
  createAccount: 'Create Account',
  experienceLevel: 'EXPERIENCE LEVEL',
  failedToUpdateWexalStatus: 'Failed to update your Wexal status. Please try again.',
  failedToUpdateWorkoutDuration: 'Failed to update workout duration. Please try again.',
  fitnessProfile: 'Fitness Profile',
  learnMoreAboutWexal: 'Learn more about Wexal',
  letsGetMoving: "Let's get moving",
  linkYourOrder: 'Link your order',
  loginSliderContent1:
    'Work out from home with hundreds of gym moves and 250 pounds of digital weight that turn on and off with a button – all in a compact design.',
  loginSliderContent2:
    'Wexal knows exactly what’s best for your goals and sets your weights for every move, and every workout, adjusting them as you get stronger.',
  loginSliderContent3:
    'See your strength grow as Wexal tracks your goals, reps, and sets, with detailed summaries and on-the-go access through your mobile app.',
  loginSliderContent4:
    'Crush your goals with hundreds of strength training, cardio, and yoga classes, each led by an expert coach with their own unique training style.',
  loginSliderHeader1: 'SMART GYM AND TRAINER IN ONE',
  loginSliderHeader2: 'FITNESS PLANS FIT FOR YOU',
  loginSliderHeader3: 'REAL-TIME PROGRESS TRACKING',
  loginSliderHeader4: 'WORKOUTS FOR EVERY BODY',
  onboardingDurationDescription:
    'This is used to help calculate your progress and recommendations.',
  onboardingHeightDescription: 'This is used to recommend Wexal arm positions',
  onboardingWorkoutPlanDescription:
    'You can work out as often as you’d like.\nThis will be used to help create recommendations.',
  powerProgress: 'Power\nProgress',
  setDurationTitle: 'How long do you like to work out?',
  setLevelDescription: 'Wexal uses your experience level to recommend workouts and programs.',
  setLevelHeader: 'What’s your experience level?',
  // Expects a step that counts from 1, as nothing is added here: 2 and 5 give "Step 2 of 5".
  signUpStep: (step: number, count: number) => `Step ${step} of ${count}`,
  // The name is inserted as it is. An empty one would leave the comma and a space at the end.
  verifyYourAccount: (name: string) => `Verify your account, ${name}`,
  viewInRoom: 'View in Room',
  wexalStatusDescription: select({
    exploring: 'I haven’t purchased Wexal but I want to learn more about it.',
    purchased: 'I have purchased a Wexal, but it has not been installed yet.',
    installed: 'My Wexal is fired up and ready to go.',
    none: '',
  }),
  wexalStatusTitle: select({
    exploring: 'Just Exploring',
    purchased: 'Wexal on the Way',
    installed: 'Ready to Get Started',
    none: '',
  }),
  whatsYourGender: 'What is your gender?',
  whatsYourHeight: "What's your height?",
  whatsYourLocation: 'What’s your location?',
  whatsYourWeight: "What's your weight?",
  whatsYourWexalStatus: 'What is your Wexal status?',
  willBeSeenByOtherMembers:
    'This will be seen by other Wexal members.\nYou can change it at any time.',
  workoutDuration: 'Workout Duration',
  workoutsPerWeekTitle: 'How often do you plan on using Wexal?',
} as const;
