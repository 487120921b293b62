/*
 * Explains the spotter and burnout modes in two sections with icons, which InfoSheet lays out. The
 * page has no state or props, as its texts come from builderTexts.
 */
import { Flame, HandHelping } from 'lucide';
import { builderTexts } from '#l10n/builder.ts';
import { InfoSheet } from './InfoSheet.tsx';

export const AssistanceModesInfoScreen = () => (
  <InfoSheet
    testKey="assistance-modes-info-screen"
    title={builderTexts.assistancePageTitle}
    sections={[
      {
        title: builderTexts.spotter,
        icon: HandHelping,
        text: builderTexts.assistancePageSpotterContent,
      },
      { title: builderTexts.burnout, icon: Flame, text: builderTexts.assistancePageBurnoutContent },
    ]}
  />
);
