/*
 * Explains the side setting of a movement in one InfoSheet section without a heading of its own.
 */
import { builderTexts } from '#l10n/builder.ts';
import { InfoSheet } from './InfoSheet.tsx';

export const MovementSideInfoScreen = () => (
  <InfoSheet
    testKey="movement-side-info-screen"
    title={builderTexts.movementSide}
    sections={[{ text: builderTexts.movementSideInfoContent }]}
  />
);
