/*
 * Lets the member change how many workouts they do per week, by passing a constant description of
 * that preference to the shared editor.
 */
import { endpoints } from '#api/endpoints.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { programsTexts } from '#l10n/programs.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { Preference } from './parts/PreferenceEditor.tsx';
import { PreferenceEditor } from './parts/PreferenceEditor.tsx';

/**
 * Saving also reloads the tile groups, besides the recommendations. String turns the number into
 * text for the event, so 3 is reported as "3".
 */
const workoutsPerWeek: Preference<number> = {
  question: profileQuestions.workoutsPerWeek,
  title: settingsTexts.setDays,
  heading: onboardingTexts.workoutsPerWeekTitle,
  explanation: settingsTexts.updateYourAnswerAnytime,
  failure: programsTexts.failedToUpdateWorkoutPlan,
  bearsOn: [endpoints.recommendations, endpoints.tileGroups],
  reported: { event: 'daysPerWeekSet', name: 'daysPerWeek', textOf: String },
};

export const WorkoutPlanScreen = () => <PreferenceEditor of={workoutsPerWeek} />;
