import type { BodyRegion } from '#models/progress/strengthScoreValues.ts';
import { commonTexts } from '../common.ts';

export const regionNames: Readonly<Record<BodyRegion, string>> = {
  upperBody: commonTexts.upper,
  core: commonTexts.core,
  lowerBody: commonTexts.lower,
};
