import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import { goTo } from '#navigation/navigator.ts';
import { RoomPhoto } from './parts/RoomPhoto.tsx';

/** Opens the share page with a photo of the trainer in the member's room. */
export const shareRoomPhoto = (photo: Blob): void =>
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: [{ content: <RoomPhoto photo={photo} />, picture: photo }],
      layoutName: 'AR Wexal',
      sharedProperties: { sharedItem: placementTexts.wexalAr },
      fileNameFor: () => 'wexal_ar.png',
      shareTitle: placementTexts.wexalAr,
      storySize: { width: 225, height: 487 },
      openSharePanelAtStart: true,
      storiesAllowed: false,
    },
  });
