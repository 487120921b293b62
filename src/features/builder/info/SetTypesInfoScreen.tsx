/*
 * Explains warm-up sets, reps, duration, resistance and drop sets in an InfoSheet section each, in
 * the order of the array. The headings for reps and duration come from commonTexts, so rewording
 * them there changes this page too.
 */
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { InfoSheet } from './InfoSheet.tsx';

export const SetTypesInfoScreen = () => (
  <InfoSheet
    testKey="set-types-info-screen"
    title={builderTexts.setTypesInfoPageTitle}
    sections={[
      { title: builderTexts.warmUpSet, text: builderTexts.setTypesInfoPageWarmUpContent },
      { title: commonTexts.reps, text: builderTexts.setTypesInfoPageRepsContent },
      { title: commonTexts.duration, text: builderTexts.setTypesInfoPageDurationContent },
      { title: builderTexts.resistance, text: builderTexts.setTypesInfoPageZephynContent },
      { title: builderTexts.dropSets, text: builderTexts.setTypesInfoPageDropSetsContent },
    ]}
  />
);
