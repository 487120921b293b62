/*
 * Holds the images and texts of the login slider. The first slide contributes just its image id,
 * while the others are complete entries with image, headline and text.
 */
import { onboardingTexts } from '#l10n/onboarding.ts';

interface Slide {
  readonly assetId: string;
  readonly headline: string;
  readonly text: string;
}

/** Image of the first slide. Its content is in `WelcomeCarousel`. */
export const FIRST_SLIDE_ASSET = '70583c97-13e7-49c6-95c6-782f05f7f873';

/**
 * The number in a text key is the place in this array counted from 1: `loginSliderHeader1` is at
 * index 0.
 */
export const textSlides: readonly Slide[] = [
  {
    assetId: 'dd51eda8-20cf-4070-9a61-1eb183a7843e',
    headline: onboardingTexts.loginSliderHeader1,
    text: onboardingTexts.loginSliderContent1,
  },
  {
    assetId: '8433cc01-2f0d-42dd-b53c-faccf3a6e3be',
    headline: onboardingTexts.loginSliderHeader2,
    text: onboardingTexts.loginSliderContent2,
  },
  {
    assetId: 'd143bee3-7195-41e6-970d-fde6326e87d3',
    headline: onboardingTexts.loginSliderHeader3,
    text: onboardingTexts.loginSliderContent3,
  },
  {
    assetId: '5996ef65-411c-4b45-8e7f-690cd0e39801',
    headline: onboardingTexts.loginSliderHeader4,
    text: onboardingTexts.loginSliderContent4,
  },
];
