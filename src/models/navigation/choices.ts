/*
 * Pairs each `wireEnum` constant with a type of the same name that `MemberOf` derives from it, so
 * a new key extends both. The key is the name used in the app, and the string beside it is what
 * gets written. None of these enumerations has a fallback, so reading an unknown string throws.
 * The tabs are a plain tuple without such strings, and their order is part of their meaning.
 */
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

// Enumerations in the URLs of pages.

export const EditMovementAction = wireEnum('EditMovementAction', {
  add: 'add',
  update: 'update',
  replace: 'replace',
});
export type EditMovementAction = MemberOf<typeof EditMovementAction>;

/**
 * Both 'free-lift' and 'freeLift' are read as `freeLift`, but writing it gives 'free-lift'.
 */
export const HowCreated = wireEnum('HowCreated', {
  custom: 'custom',
  freeLift: 'free-lift',
  workoutGenerator: 'workout-generator',
  scratch: 'scratch',
  dailyLift: 'daily-lift',
  activityFeed: 'activity-feed',
  generatedFromChatbot: 'generated-from-chatbot',
});
export type HowCreated = MemberOf<typeof HowCreated>;

export const ProtectedFieldType = wireEnum('ProtectedFieldType', {
  email: 'email',
  password: 'password',
});
export type ProtectedFieldType = MemberOf<typeof ProtectedFieldType>;

export const SocialConnectionsScreenIntent = wireEnum('SocialConnectionsScreenIntent', {
  viewFollowing: 'view-following',
  viewFollowers: 'view-followers',
});
export type SocialConnectionsScreenIntent = MemberOf<typeof SocialConnectionsScreenIntent>;

export const SocialOnboardingFlow = wireEnum('SocialOnboardingFlow', {
  start: 'start',
  username: 'username',
  location: 'location',
  publicVisibility: 'public-visibility',
  transition: 'transition',
  profileCreated: 'profile-created',
  findFriends: 'find-friends',
});
export type SocialOnboardingFlow = MemberOf<typeof SocialOnboardingFlow>;

export const TrainingGoalsScreenOpeningMode = wireEnum('TrainingGoalsScreenOpeningMode', {
  focusArea: 'focus-area',
  firstInterest: 'first-interest',
  secondInterest: 'second-interest',
});
export type TrainingGoalsScreenOpeningMode = MemberOf<typeof TrainingGoalsScreenOpeningMode>;

/** The tabs of the home shell, from left to right. */
export const navTabs = ['home', 'activity', 'explore', 'workoutBuilder', 'settings'] as const;
/**
 * The union of the names above. Without `as const` it would widen to `string`.
 */
export type NavTab = (typeof navTabs)[number];
