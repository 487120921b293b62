/*
 * Lets the member change their experience level by passing a constant description of that
 * preference to the shared editor, which reads, saves and reports the answer.
 */
import { endpoints } from '#api/endpoints.ts';
import { profileQuestions } from '#features/profile/profileQuestions.tsx';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { progressTexts } from '#l10n/progress.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { Level } from '#models/catalogue/traits.ts';
import type { Preference } from './parts/PreferenceEditor.tsx';
import { PreferenceEditor } from './parts/PreferenceEditor.tsx';

const level: Preference<Level> = {
  question: profileQuestions.level,
  title: settingsTexts.setLevel,
  heading: onboardingTexts.setLevelHeader,
  explanation: onboardingTexts.setLevelDescription,
  failure: progressTexts.levelUpdatedError,
  bearsOn: [endpoints.recommendations],
  reported: {
    event: 'experienceLevelSet',
    name: 'experienceLevel',
    // Analytics properties for a preference are text, so the level is reported in the form that
    // Level.write gives it.
    textOf: (answer) => Level.write(answer),
  },
};

export const SetLevelScreen = () => <PreferenceEditor of={level} />;
