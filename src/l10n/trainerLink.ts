import { plural } from './message.ts';

export const trainerLinkTexts = {
  clipsDeleted: (count: number) =>
    plural(count, { one: `${count} clip deleted`, other: `${count} clips deleted` }),
  clipsWithCoachingCuesDialog:
    'These clips from your workout include coaching cues where we identified opportunities to improve your form, helping you train safely and effectively. For a comprehensive view of all your workout clips, tap on the Movements tab above.',
  clipsWithCoachingCuesTitle: 'Clips with coaching cues',
  coachingCues: (count: number) =>
    plural(count, { one: `${count} coaching cue`, other: `${count} coaching cues` }),
  coachingCuesTitle: 'Coaching Cues',
  cvCameraSetUpOk: 'Great! You are fully in frame.',
  deleteClip: 'Delete Clip',
  deleteClipDialogMessage: (count: number) =>
    plural(count, {
      one: 'Deleting will permanently remove all videos captured for this set. This action cannot be undone.',
      other:
        'Deleting will permanently remove all videos captured for these sets. This action cannot be undone.',
    }),
  deleteClipDialogTitle: (count: number) =>
    plural(count, { one: 'Delete this clip?', other: 'Delete these clips?' }),
  deleteClipError: (count: number) =>
    plural(count, {
      one: 'There was an issue deleting the clip. Please try again.',
      other: `There was an issue deleting ${count} clips. Please try again.`,
    }),
  deleteClips: 'Delete Clips',
  enableLumero:
    'Enable Lumero for the best experience - giving you access to clips from your workout, enhanced with coaching cues to help you train safely and effectively.',
  exitWexalLumeroDescription: 'By Exiting Wexal Lumero your video will not be saved.',
  exitWexalLumeroTitle: 'Exit Lumero?',
  failedToFetchTheTermsAndConditions: 'Failed to obtain the terms and conditions',
  goToMovements: 'Go To Movements',
  grantLocalNetworkAccessAndroid: 'Please grant nearby devices access from device settings.',
  grantLocalNetworkAccessTitle: 'Grant Local Network Access',
  lumeroClipsDownloaded: 'Lumero clips have been downloaded!',
  lumeroDownloadAllClips: 'Download All Lumero Clips',
  lumeroDownloadingClips: 'Downloading Lumero clips...',
  lumeroLearnMore: 'Learn About Lumero',
  noCoachingCues: 'No Clips with Coaching Cues',
  rec: 'Rec',
  rep: 'Rep',
  repeatRep: 'Repeat Rep',
  saveVideo: 'Save Video',
  shareVia: 'Share via...',
  tapAMovement: 'Tap A Movement To See Clips',
  tapAMovementDescription:
    'The number of coaching cues, if detected, will be displayed alongside the clips, helping you prioritize which ones to review first.',
  unlockCoachingCues: 'Unlock Coaching Cues\nwith Lumero',
  videoSaved: 'Video saved',
  videoSavedFailed: 'Video save failed',
  viewRecordedClips: 'To view all clips recorded from this workout, go to the Movements tab.',
} as const;
