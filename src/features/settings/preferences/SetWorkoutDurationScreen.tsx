/*
 * Lets the member change how long their workouts last, by passing a constant description of that
 * preference to the shared editor.
 */
import { endpoints } from '#api/endpoints.ts';
import type { DurationRange } from '#features/profile/durationRange.ts';
import { rangeMinutes } from '#features/profile/durationRange.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { Preference } from './parts/PreferenceEditor.tsx';
import { PreferenceEditor } from './parts/PreferenceEditor.tsx';

/**
 * Defined outside the component, so that each render passes the same object. The range is reported
 * through rangeMinutes, because the event needs text rather than a DurationRange.
 */
const workoutDuration: Preference<DurationRange> = {
  question: profileQuestions.workoutDuration,
  title: settingsTexts.setDuration,
  heading: onboardingTexts.setDurationTitle,
  explanation: settingsTexts.updateYourAnswerAnytime,
  failure: onboardingTexts.failedToUpdateWorkoutDuration,
  bearsOn: [endpoints.recommendations],
  reported: { event: 'workoutDurationSet', name: 'minutesPerWorkout', textOf: rangeMinutes },
};

export const SetWorkoutDurationScreen = () => <PreferenceEditor of={workoutDuration} />;
