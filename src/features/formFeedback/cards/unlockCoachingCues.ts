/*
 * Logs the tap, then plays one introductory video chosen by the signed-in member's device type,
 * and records on exit that it was seen.
 */
import { openInfoVideoPlayer } from '#features/content/openTileContent.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { commonTexts } from '#l10n/common.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { infoVidIds } from '#models/catalogue/infoVidIds.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Opens the introduction to the form camera for the member's type of trainer. */
export function unlockCoachingCues(): void {
  logAnalyticsEvent('lumeroUnlockCoachingCuesTapped');
  const trainer = selectFromStore(selectSignedInMember)?.primaryDeviceType;
  // Every device type except 'mk2' gets the Mk1 video, and so does an undefined one, for example
  // when no member is signed in.
  const video = InfoVidTile.make({
    resourceId: '',
    infoVidId: trainer === 'mk2' ? infoVidIds.lumeroMk2 : infoVidIds.lumeroMk1,
    title: commonTexts.wexalLumero,
    duration: 0,
  });
  // The flag is saved when the player closes, not when it opens. Nothing waits for the save.
  openInfoVideoPlayer([video], { onExit: () => void saveSeenFlag('hasSeenLumeroInfoVid') });
}
