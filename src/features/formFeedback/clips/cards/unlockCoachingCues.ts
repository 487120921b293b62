/*
 * Logs the tap, picks one of two introduction videos by the member's primary device type and plays
 * it, noting on exit that it has been seen.
 */
import { openInfoVideoPlayer } from '#features/content/openTileContent.ts';
import { saveSeen } from '#features/profile/saveSeen.ts';
import { commonTexts } from '#l10n/common.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

const introductions = {
  mk1: 'b1f2ded5-df68-4dfa-b84d-bbdb661c4826',
  mk2: 'eb3b37a8-6bb4-40c5-bdb4-52ac00fc25d7',
};

/** Opens the introduction to the form camera for the member's type of trainer. */
export function unlockCoachingCues(): void {
  logAnalyticsEvent('lumeroUnlockCoachingCuesTapped');
  const trainer = selectFromStore(selectSignedInMember)?.primaryDeviceType;
  // Any type other than 'mk2' gets the mk1 video, and so does a missing member or device type.
  const video = InfoVidTile.make({
    resourceId: '',
    infoVidId: introductions[trainer === 'mk2' ? 'mk2' : 'mk1'],
    title: commonTexts.wexalLumero,
    duration: 0,
  });
  // Saved from onExit rather than on opening; nothing waits for the save.
  openInfoVideoPlayer([video], { onExit: () => void saveSeen('hasSeenLumeroInfoVid') });
}
