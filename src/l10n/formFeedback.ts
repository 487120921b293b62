/*
 * Holds the English texts for form feedback: clips and their coaching cues, setting up the phone's
 * camera, filming and saving videos, and hints about a member's pose. Most entries are fixed
 * strings. The others are functions that put a count, a rep or a flag into the text when they are
 * called, and those whose wording changes with a count hand all its forms to `plural`, which picks
 * one. No state is kept, so the same arguments give the same text and the order of calls doesn't
 * matter.
 */
import { plural } from './message.ts';

/**
 * `as const` makes the entries read-only and gives each string its literal type, but only at
 * compile time: the object isn't frozen. Some texts contain `\n`, which shows as a line break only
 * where the renderer keeps white space.
 */
export const formFeedbackTexts = {
  // The only count here with its own text for 0: 0 gives "No clips", 1 gives "1 clip" and 3 gives
  // "3 clips". The 1 can be written out, because `plural` returns `one` for exactly 1 and nothing
  // else.
  clips: (count: number) =>
    plural(count, { zero: 'No clips', one: '1 clip', other: `${count} clips` }),
  // Without a `zero` form, 0 falls through to `other` and gives "0 clips deleted". 1 gives "1 clip
  // deleted".
  clipsDeleted: (count: number) =>
    plural(count, { one: `${count} clip deleted`, other: `${count} clips deleted` }),
  clipsWithCoachingCuesDescription:
    'The most important cue you received during this workout will appear as the clip plays. When cues appear, swipe up for details on how to improve your form.\n\nThe clip may automatically pause to highlight any visual coaching cues.',
  clipsWithCoachingCuesDialog:
    'These clips from your workout include coaching cues where we identified opportunities to improve your form, helping you train safely and effectively. For a comprehensive view of all your workout clips, tap on the Movements tab above.',
  clipsWithCoachingCuesTitle: 'Clips with coaching cues',
  clipsWithFeedbackDescription:
    'These are clips from your latest workout with form feedback. To see all clips from this workout, go to the Workout Summary and tap on the Movements tab.',
  clipsWithFeedbackTitle: 'These clips have coaching cues',
  coachingCue: 'Coaching Cue',
  // 0 gives "0 coaching cues", so a caller that wants a different text for none has to test for it
  // before the call. The count is inserted as it is, without a thousands separator: 1200 gives
  // "1200 coaching cues".
  coachingCues: (count: number) =>
    plural(count, { one: `${count} coaching cue`, other: `${count} coaching cues` }),
  coachingCuesTitle: 'Coaching Cues',
  cvCameraIsNotReadyDescription:
    'Give Wexal Lumero access to your camera or go to Settings > Privacy > Camera',
  cvCameraSetUpErrorAngle: 'Reposition your mobile camera with your entire side profile in frame.',
  cvCameraSetUpErrorNotInFrame: 'Not in frame',
  cvCameraSetUpOk: 'Great! You are fully in frame.',
  cvInstructionsPage1Description:
    'Place your phone perpendicular relative to Wexal, so that the camera can see your full body from the side.',
  cvInstructionsPage1Title: 'Find your camera position',
  cvInstructionsPage2Description:
    'Be sure to keep your phone upright, and use the front facing camera. Use the camera preview on Wexal for support.',
  cvInstructionsPage2Title: 'Capture your entire side profile',
  cvSetUpCameraDescriptionStep1:
    'Position your phone upright, about 6 feet away from your body to capture your side profile.',
  cvSetUpCameraDescriptionStep2:
    'Check the preview on Wexal to confirm your side profile is fully in the frame.',
  deleteClip: 'Delete Clip',
  // The count only chooses the wording and isn't shown: 1 speaks of "this set", while 2 speaks of
  // "these sets". 0 gets the plural too, as there is no `zero` form.
  deleteClipDialogMessage: (count: number) =>
    plural(count, {
      one: 'Deleting will permanently remove all videos captured for this set. This action cannot be undone.',
      other:
        'Deleting will permanently remove all videos captured for these sets. This action cannot be undone.',
    }),
  // Goes with `deleteClipDialogMessage`. Both choose their form from the count they are given, so
  // pass the same one to both, or the title and the message could disagree between singular and
  // plural.
  deleteClipDialogTitle: (count: number) =>
    plural(count, { one: 'Delete this clip?', other: 'Delete these clips?' }),
  // The number appears only in the plural: 1 gives "deleting the clip" and 3 gives "deleting 3
  // clips". 0 would read "deleting 0 clips", so the text makes sense only when at least one clip
  // is concerned.
  deleteClipError: (count: number) =>
    plural(count, {
      one: 'There was an issue deleting the clip. Please try again.',
      other: `There was an issue deleting ${count} clips. Please try again.`,
    }),
  deleteClips: 'Delete Clips',
  // Unlike the fixed labels `deleteClip` and `deleteClips`, this one names the number if it isn't
  // 1: 1 gives "Delete clip" and 3 gives "Delete 3 clips". With nothing selected it gives "Delete
  // 0 clips", because 0 has no form of its own.
  deleteXClips: (count: number) =>
    plural(count, { one: 'Delete clip', other: `Delete ${count} clips` }),
  deselectAll: 'Deselect All',
  enableLumero:
    'Enable Lumero for the best experience - giving you access to clips from your workout, enhanced with coaching cues to help you train safely and effectively.',
  exitWexalLumeroDescription: 'By Exiting Wexal Lumero your video will not be saved.',
  exitWexalLumeroTitle: 'Exit Lumero?',
  failedToFetchTheTermsAndConditions: 'Failed to obtain the terms and conditions',
  filmingInterrupted: 'Recording Interrupted',
  filmingInterruptedDescription:
    'Wexal Lumero closed while it was recording your workout. Return to the camera to continue.',
  front: 'Front',
  goToMovements: 'Go To Movements',
  introToWexalLumeroBody1:
    'Welcome to Wexal Lumero! Every workout has an intention to break a sweat, to build muscle, to get more limber. However, across all these workouts it is important to remain focused on good form. Now, with unmatched precision, Wexal will help improve your form. Wexal Lumero will unlock new ways for Wexal’s intelligence to assess your form with precise video analysis.',
  introToWexalLumeroBody2:
    'First, make sure your Wexal is on and connected to the same Wi-Fi and account as your phone. Second, find a safe place to put your phone. We recommend placing the phone perpendicular to Wexal, about 7 feet away and about 3 feet off the ground. No need to meet these distance and height requirements exactly, just make sure the camera can see your full body.',
  introToWexalLumeroBody3:
    'We want you to move freely and enjoy your workout on Wexal. Before you begin your workout, you will have the opportunity to review your camera position and make adjustments. Please make your full body is in the frame as you can see from the image above. Once reviewed, you’re ready to begin your workout! \n\nWith Wexal Lumero you can be confident you’re performing movement safely and correctly, keeping you on track to being your strongest!',
  introToWexalLumeroSubtitle1: 'Getting Started',
  introToWexalLumeroSubtitle2: 'Setting Up Your Phone',
  introToWexalLumeroSubtitle3: 'Checking Your Position',
  // The two versions differ only in the character before "Lumero", a line break or a space. Change
  // the wording in both, or the title will depend on the layout.
  introducingWexalLumero: (onTwoLines: boolean) =>
    onTwoLines ? 'Introducing Wexal\nLumero' : 'Introducing Wexal Lumero',
  lumeroClipsDownloaded: 'Lumero clips have been downloaded!',
  lumeroClipsTooltip: 'Tap on a movement to see Lumero clips',
  lumeroDownloadingClips: 'Downloading Lumero clips...',
  lumeroLearnMore: 'Learn About Lumero',
  lumeroMovementsTabClipsTooltip: 'Lumero clips for this workout are now available',
  lumeroMovementsTabTooltip: 'See workout movements and access Lumero clips in the Movements tab',
  lumeroTermsAndConditionsTitle: 'Wexal Lumero terms and conditions',
  magsafePhoneStand: 'Magsafe Phone Stand',
  noCoachingCues: 'No Clips with Coaching Cues',
  // Needs no `plural`, since "Selected" stays the same for every count: 0 gives "0 Selected" and 1
  // gives "1 Selected".
  numSelectedClips: (count: number) => `${count} Selected`,
  oneRepMaxIncrease: '1-Rep Max Increase',
  oneRepMaxIncreaseDialog: 'Wexal detected an increase in your 1-rep max! You’re getting stronger!',
  playClip: 'Play Clip',
  playClips: 'Play Clips',
  rec: 'Rec',
  recommendedPhoneStands: 'Recommended Phone Stands',
  reconnecting: 'Re-connecting...',
  // Inserts the number unchanged, so it has to count from 1 already: a zero-based index would show
  // the first rep as "rep 0". The lower case suits a place inside or after other text.
  repNumber: (repNumber: number) => `rep ${repNumber}`,
  repeatRep: 'Repeat Rep',
  returnToCamera: 'Return To Camera',
  reviewMovementDemo:
    'Review the demo above to improve your form the next time you perform this movement.',
  reviewed: 'Reviewed',
  saveVideo: 'Save Video',
  saveWorkoutTimeLapseDialogTitle: 'Do you want to save workout time lapse?',
  secEachSide: 'Sec Each Side',
  selectAll: 'Select All',
  selectClips: 'Select Clips',
  shareVia: 'Share via...',
  sideOneReps: 'Side 1 Reps',
  sideTwoReps: 'Side 2 Reps',
  tapAMovement: 'Tap A Movement To See Clips',
  tapAMovementDescription:
    'The number of coaching cues, if detected, will be displayed alongside the clips, helping you prioritize which ones to review first.',
  // Only the second half of a fraction. The caller puts the reps done in front of it: with a goal
  // of 10 this returns "/ 10", which after an 8 reads as "8 / 10".
  timelineRepGoal: (repGoal: number) => `/ ${repGoal}`,
  unlockCoachingCues: 'Unlock Coaching Cues\nwith Lumero',
  videoSaved: 'Video saved',
  videoSavedFailed: 'Video save failed',
  viewInstructions: 'View Instructions',
  viewRecordedClips: 'To view all clips recorded from this workout, go to the Movements tab.',
  watch: 'Watch',
  workoutTimeLapseSavedDescription:
    'Videos will be added to your workout summary. This can take up to five minutes.',
  workoutTimeLapseSavedTitle: 'Great workout!',
} as const;

/** Hints for a member whose position isn't right for a photo. They are also spoken. */
export const poseHints = {
  notInFrame: "I can't see you",
  tooClose: 'You are too close',
  tooFar: 'Get closer',
  invalidCameraAngleFront: 'Stand facing the camera',
  invalidFeetPositionFront: 'Spread your legs to shoulder width apart',
  invalidArmsPositionFront: 'Spread your arms to take an A pose',
  invalidCameraAngleRight: 'Stand facing left',
  invalidShouldersPositionRight: 'Look straight',
} as const;
