/*
 * Supplies the English texts for the frame around the app's features: the prompts to update, the
 * names of the navigation tabs, the warning about full storage and the notices of system
 * maintenance. Only the tab names depend on a value, so they go through `select` with one text for
 * each key, while the others are plain strings.
 */
import { select } from './message.ts';

/**
 * The names must stay in ascending order, because texts.test.ts reads this source and fails on a
 * name that sorts before the one above it. The keys inside `select` are indented further and
 * aren't compared, so the tabs can keep an order of their own.
 */
export const shellTexts = {
  forceUpdateContent:
    'This version is out of date and must be updated to continue using the Wexal app.',
  forceUpdateHeader: 'Update Required',
  navTabSemantics: select({
    home: 'Home',
    activity: 'Activity',
    explore: 'Explore',
    workoutBuilder: 'Custom',
    settings: 'Settings',
  }),
  notSavedMessage:
    'Your phone doesn’t have enough storage to save your latest workouts and changes. Please free up some storage before you close the app.',
  notSavedTitle: 'Changes Not Saved',
  softForceUpdateContent:
    'This version is out of date and should be updated to continue using the Wexal app.',
  softForceUpdateHeader: 'Update Recommended',
  systemMaintenanceMessage:
    "While we upgrade Wexal's systems, workouts and other features are unavailable. We expect to be back shortly.",
  systemMaintenanceTitle: 'Wexal is undergoing system maintenance',
  systemMaintenanceWarningTitle: 'System maintenance starts soon',
  systemMaintenanceWorkoutWarning:
    "While we upgrade Wexal's systems, workouts and other features will be unavailable.",
} as const;
