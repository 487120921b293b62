import { settingsTexts } from '#l10n/settings.ts';
import { MusicPage } from './parts/MusicPage.tsx';

/** Explains how to link Amazon Music, which is only possible on the trainer. */
export const ConnectToAmazonMusicScreen = () => (
  <MusicPage
    testKey="e2e:connect_to_amazon_music_screen"
    title={`${settingsTexts.amazonMusicDialogTitle}\n${settingsTexts.amazonMusic}`}
    explanation={settingsTexts.amazonMusicExplanation}
  />
);
